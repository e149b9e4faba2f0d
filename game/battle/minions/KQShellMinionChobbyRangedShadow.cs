/// <summary>Draws a burning line into the street, which blows up half a second later.</summary>
public class KQShellMinionChobbyRangedShadow : KQShellMinionChobbyRangedElite
{
    /// <summary>
    /// Number of points in the line, and so of blasts too.
    /// </summary>
    const int Steps = 10;

    /// <summary>Metres of the line, and of each of its blasts.</summary>
    const float Length = 15, Blast = 1;

    /// <summary>Seconds: between two points of the line, until they blow up, between two blasts, and for which the beam is seen at most.</summary>
    const float LasterInterval = .02f, Smouldering = .5f, BetweenBlasts = .05f, BeamSeen = .5f;
    const float BurntSize = 2, BurntLeast = .5f;

    /// <summary>
    /// Unit direction, fixed when the spit begins and read by Laser after the "shoot" cue. The line
    /// therefore does not follow a target that walks away in between.
    /// </summary>
    Vector3 line;

    public override KQModel.Minion DataId => KQModel.Minion.ShadowChobby_ranged;
    public override IKQMAttack attackExplode => Attack("ShadowChobbyExplode");
    public override KQModel.Minion MinionSpawningFromPoisionPool => KQModel.Minion.ShadowOrvik;
    public override KQModel.Attack SplitAttack => KQModel.Attack.ShadowChobbyRangedSpilt;
    public override Vector3 posTargetFlash => FlashFleePosition(HurtRsult.positionFrom);

    public override void afterStateReset()
    {
        base.afterStateReset();
        addHurtFlash();
    }

    /// <summary>
    /// Replaces the choice of the base altogether: the distance is ignored because the line has a
    /// fixed length, no rings are shown and Poses stays empty. Unit() is needed so that Length is
    /// in metres.
    /// </summary>
    protected override void SplitEntry(Vector3 direction, float distance) => line = direction.Unit();

    /// <summary>It ends with the unit: the dead finish no line.</summary>
    protected override void SpiltCast(Vector3 positionMouth) => StartRoutine(Laser());

    /// <summary>
    /// May give null, so callers check before they move an effect. BeamSeen also clears the effect
    /// if the routine is cut short by the death of the unit.
    /// </summary>
    static SceneObject? Show(string effect, Vector3 place) => MivolPoolPoolKit.spawn(ModelAssets.Effect(effect), place, BeamSeen);

    IEnumerator Laser()
    {
        var start = Show("FX_LazerBeens_Shooting_Green", PositionMouth);
        var (beam, end) = (Show("FX_LazerBeens_Loop_Green", PositionMouth), Show("FX_LazerBeens_GunHit_Green", PositionMouth));
        var burnt = new List<Vector3>();
        for (var i = 0; i < Steps; i++)
        {
            // Feet and mouth are read again at every step because the unit is still animated.
            // Length is a float, so the division keeps its fraction: step 3 lies at 15 * 3 / 10 =
            // 4.5 m, and the last, step 9, at 13.5 m.
            var (ground, mouth) = (PositionFeet + line * (Length * i / Steps), PositionMouth);
            KQAudio.Play3D(ground, "外星侵略者", KQAudio.MinionVolumeScale);
            start?.Transform.Position = mouth;
            end?.Transform.Position = ground;
            if (beam != null)
            {
                // Put halfway, turned to the ground and stretched along Z by the distance, so that
                // the beam spans from mouth to ground.
                beam.Transform.Position = (ground + mouth) / 2;
                beam.Transform.LookAt(ground);
                beam.Transform.LocalScale = new(1, 1, Vector3.Distance(ground, mouth));
            }
            Green(KQPool.spawnFx("FX_BleedGround_S", ground));
            // A random value of 0.5 gives a mark of size 1.5.
            if (KQPool.spawnFx("Sprite_Burnt", ground) is { } mark) mark.Transform.LocalScale = new(BurntSize * Chance.Looks.Value + BurntLeast);
            burnt.Add(ground);
            yield return new WaitSeconds(LasterInterval);
        }
        // Drawing takes about 0.2 s, so the effects go before their own time is up.
        foreach (var effect in (SceneObject?[])[start, beam, end]) MivolPoolPoolKit.despawn(effect);
        // The first point waits about 0.7 s from its drawing to its blast. The blasts follow in
        // the order of drawing, so the last comes some 0.45 s after the first.
        yield return new WaitSeconds(Smouldering);
        var offensive = new KQShellOffensive(Spittle, this);
        foreach (var place in burnt)
        {
            KQPool.spawnFx("FX_Explosion_Ground_Small_FatZombie", place);
            KQAudio.Play3D(place, "explodeSmall", KQAudio.MinionVolumeScale);
            KQBattle.CastAndSend(place, Blast, Team.enemy!.layerReciever, offensive);
            yield return new WaitSeconds(BetweenBlasts);
        }
    }
}
