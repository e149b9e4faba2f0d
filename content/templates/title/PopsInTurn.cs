using System.Collections;

namespace Content.Title;

/// <summary>One item after the other jumps into its place.</summary>
sealed class PopsInTurn : Component
{
    const float Begin = .7f, Between = .11f;                        // seconds

    protected override void OnEnabled() => StartRoutine(Pop());

    IEnumerator Pop()
    {
        var group = Get<WidgetGroup>()!;
        group.Alpha = 0;
        yield return null;                                          // the list tells the place only now
        yield return new WaitSeconds(Begin + Get<KQMaintitleCell>()!.index * Between);
        group.Alpha = 1;
        Get<Animator>()!.Play("pop");
        KQAudio.Play2D(KQAudio.Group.battleResultLootAppear);
    }
}
