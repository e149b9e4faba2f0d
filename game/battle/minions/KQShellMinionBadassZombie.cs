/// <summary>What the giants of the horde share: their growl, and that pain makes them roar until the wounds close.</summary>
public abstract class KQShellMinionBadassZombie : KQShellMinion
{
    /// <summary>Seconds of the roar and between two; metres to an enemy at which it roars; the share of health given back each second.</summary>
    const float Roaring = 5, RoarPause = 20, RoarReach = 4, Regained = .06f;

    /// <summary>Roars only with no more than this share of its health.</summary>
    const float Hurting = .6f;

    static readonly string[] growls = [.. Enumerable.Range(1, 9).Select(i => $"殭屍壯漢0{i}"), "殭屍壯漢死亡01", "殭屍壯漢死亡02"];

    protected KQBuffRefection? RefectionBuff;

    public override KQCollection<AudioSource>? Sounds => battleManager?.SoundsBadass;
    public override string AppearSoundFileName => "殭屍壯漢/" + growls[Chance.Looks.Range(0, growls.Length)];

    /// <summary>The sound of its roar; empty for those who suffer in silence.</summary>
    public virtual string Ahhhhh => "殭屍壯漢09";

    /// <summary>Roars now and then while it is badly hurt and somebody is near.</summary>
    protected KQShellBehaviourTeam Regeneration()
    {
        var roaring = new KQShellStateAction(this, BuffRefectionEntryCoroutine);
        roaring.OnExit += _ => EndRefection();
        states.Add(roaring);
        return new(Team.enemy!, this, RoarReach, RoarPause, roaring) { HealthCondition = new() { min = 0, max = Hurting } };
    }

    public virtual void BuffRefectionEntry()
    {
        skeletonAnimation.Clear();
        skeletonAnimation.Set(0, "whole_Skill_Buff", true);
        if (Ahhhhh != "") Sound(Ahhhhh);
    }

    IEnumerator BuffRefectionEntryCoroutine()
    {
        BuffRefectionEntry();
        var data = new KQMBuff(KQMBuff.Ids.Attribute) { duration = Roaring, prfabFxAttachFileName = "FX_PlusHealth_Loop" };
        RefectionBuff = new KQBuffRefection(Hp, data, this) { Value = Regained };
        AddBuff(RefectionBuff);
        yield return Wait(Roaring);
        state = StateIdle;
    }

    void EndRefection()
    {
        buffRemove(RefectionBuff);
        RefectionBuff = null;
    }

    /// <summary>The ground breaks where its weapon comes down.</summary>
    /// <param name="ahead">Metres.</param>
    protected void Dust(string cue, float ahead)
    {
        if (cue == "effect_Vovoka") KQPool.spawnFx("fxHerooAppearGroundedSmoke", PositionFeet + new Vector3(faceInFloat * ahead, 0, 0));
    }
}
