/// <summary>
/// A stage is cut into sections. Each has one routine for the life of the script: entered again it goes on after the wait
/// at which it was stopped, and does nothing once it has run to its end.
/// </summary>
public abstract partial class KQStageManager
{
    /// <summary>Seconds. Of several requests within them the last one counts.</summary>
    const float UntilChange = .1f;

    IEnumerator[]? _sections;

    /// <summary>The routine of the section that is played.</summary>
    public IEnumerator? sectionNow { get; private set; }

    public virtual IEnumerator[] Sections => _sections ??=
    [
        OpeningAgain(),
        section01(), section02(), section03(), section04(), section05(), section06(), section07(), section08(), section09(), section10(),
        section11(), section12(), section13(), section14(), section15(), section16(), section17(), section18(), section19(), section20(),
        section21(), section22(), section23(), section24(), section25(), section26(), section27(), section28(), section29(), section30(),
    ];

    /// <summary>An opening may do things before its first wait: not until somebody goes back to it.</summary>
    IEnumerator OpeningAgain()
    {
        for (var opening = sectionInitial(); opening.MoveNext();) yield return opening.Current;
    }

    public void goToSection(int index) => goToSection((byte)index);

    public void goToSection(byte index)
    {
        BattleManager.CurrentSection = index;
        MivolAlarm.Invoke(ChangeSection, UntilChange);
    }

    void ChangeSection() => ReallyChangeSection(null, BattleManager.CurrentSection);

    protected void GoToNextSection() => goToSection(BattleManager.CurrentSection + 1);

    /// <summary>Leads on from the present section, and from no other: a way out or a clear street of an earlier one comes too late.</summary>
    protected Action Onward()
    {
        var from = BattleManager.CurrentSection;
        return () =>
        {
            if (BattleManager.CurrentSection == from) goToSection(from + 1);
        };
    }

    /// <summary>The host of a room has changed the section for everybody.</summary>
    public void onConfirmSectionChange(IKQNetworkBattleManager? nbm, byte index) => ReallyChangeSection(nbm, index);

    public virtual void ReallyChangeSection(IKQNetworkBattleManager? nbm, byte index)
    {
        Hub.ClearCache();
        MivolAlarm.Cancel(sectionNow);
        if (index >= Sections.Length) return;
        sectionNow = Sections[index];
        MivolAlarm.Coroutine(sectionNow);
    }

    public void PrintSectionIndex() => Log.Info($"section {BattleManager.CurrentSection}", this);

    protected static IEnumerator Nothing()
    {
        yield break;
    }

    public virtual IEnumerator section01() => Nothing();
    public virtual IEnumerator section02() => Nothing();
    public virtual IEnumerator section03() => Nothing();
    public virtual IEnumerator section04() => Nothing();
    public virtual IEnumerator section05() => Nothing();
    public virtual IEnumerator section06() => Nothing();
    public virtual IEnumerator section07() => Nothing();
    public virtual IEnumerator section08() => Nothing();
    public virtual IEnumerator section09() => Nothing();
    public virtual IEnumerator section10() => Nothing();
    public virtual IEnumerator section11() => Nothing();
    public virtual IEnumerator section12() => Nothing();
    public virtual IEnumerator section13() => Nothing();
    public virtual IEnumerator section14() => Nothing();
    public virtual IEnumerator section15() => Nothing();
    public virtual IEnumerator section16() => Nothing();
    public virtual IEnumerator section17() => Nothing();
    public virtual IEnumerator section18() => Nothing();
    public virtual IEnumerator section19() => Nothing();
    public virtual IEnumerator section20() => Nothing();
    public virtual IEnumerator section21() => Nothing();
    public virtual IEnumerator section22() => Nothing();
    public virtual IEnumerator section23() => Nothing();
    public virtual IEnumerator section24() => Nothing();
    public virtual IEnumerator section25() => Nothing();
    public virtual IEnumerator section26() => Nothing();
    public virtual IEnumerator section27() => Nothing();
    public virtual IEnumerator section28() => Nothing();
    public virtual IEnumerator section29() => Nothing();
    public virtual IEnumerator section30() => Nothing();
}
