/// <summary>A talk, two fights with a walk after each, and victory.</summary>
public class JuskStage2 : JuskCourse
{
    [SceneSet] public KQSectionData[] gogogoGroups = [];

    /// <summary>
    /// The first four queues hold four wrappers each and the last holds two. Strength grows from
    /// queue to queue by trading Standard1 for Standard2, until the fourth ends with a Standard3.
    /// </summary>
    public override TroopDataQueues GetTroopQueues() => new(
        new(Weak(), Weak(), Weak(), new TroopWrapper(TroopGroup.Standard2, Pattern.Right)),
        new(Weak(), Weak(), Weak(), new TroopWrapper(TroopGroup.Standard2)),
        new(Weak(), Weak(), new TroopWrapper(TroopGroup.Standard2), new TroopWrapper(TroopGroup.Standard2)),
        new(Weak(), new TroopWrapper(TroopGroup.Standard2), new TroopWrapper(TroopGroup.Standard2), new TroopWrapper(TroopGroup.Standard3)),
        new(new TroopWrapper(TroopGroup.Standard1, Pattern.Left), new TroopWrapper(TroopGroup.Standard2, Pattern.Left)));

    /// <summary>
    /// A new wrapper comes from each call, so no two places in the queues share one.
    /// </summary>
    static TroopWrapper Weak() => new(TroopGroup.Standard1);

    /// <summary>
    /// Without a yield of its own this is a plain method: Gather runs during the call itself, and
    /// only then is entry 0 read and given to Begin.
    /// </summary>
    public override IEnumerator sectionInitial()
    {
        Gather(ref gogogoGroups);
        return Begin(gogogoGroups[0]);
    }

    /// <summary>
    /// The lambda reads entry 1 when Fight calls it, so the scene must supply at least two ways
    /// out.
    /// </summary>
    public override IEnumerator section01() => Fight(() => ClearToTriggerToNextSection(gogogoGroups[1]));
    public override IEnumerator section02() => Win(after: .1f);
}
