/// <summary>Can be kicked down the street. Broken, it blows up in lines that run through the street's depth.</summary>
public class JuskGasTank : JuskItemOnHurt
{
    const float Shaking = .82f;                                     // seconds

    /// <summary>Of a kick: how far a wall is looked for, from which distance on it doesn't matter, the strongest push, and the share of a shorter way.</summary>
    const float KickLook = 10, FreeWay = 5, Push = 5, ShareOfWay = .8f;

    /// <summary>Of the blast: metres to the walls, between lines and between explosions; most lines; explosions in a line; seconds between two; radius of one.</summary>
    const float BlastLook = 20, zDist = 3.5f, xDist = 3, intervals = .135f, Radius = 2.75f, EffectStays = 3;
    const int MostLines = 10, InLine = 4;

    static int Walls => Layers.Mask(Layers.Water, Layers.Default);

    public SceneObject? MarkFx;
    public Body? _rigid;

    public JuskGasTank() => _HP = 3;

    Vector3 Place => (_rigid.OrNull()?.Transform ?? _Anim!.Transform).Position;

    public override void onHurt(object? sender, KQAttackReceiver.AttackReceiverArgs args)
    {
        if (_Anim!.Enabled) return;
        if (args.Offensive.attack.tags.Contains(KQMAttack.Tag.contact)) move(args);
        else base.onHurt(sender, args);
    }

    public override IEnumerator playHurt() => Shake("gasTankAnim", Shaking);

    /// <summary>Away from the hero who hit it; 0 when nobody did.</summary>
    float Side(KQAttackReceiver.AttackReceiverArgs args)
    {
        if (args.Offensive.Shell is not KQShellHero hero) return 0;
        return !hero.FaceRight || args.Offensive.position.X > Place.X ? -1 : 1;
    }

    public void move(KQAttackReceiver.AttackReceiverArgs args)
    {
        if (_rigid.IsGone() || Side(args) is not (not 0 and var side)) return;
        var way = Vector3.UnitX * side;
        var push = Physics.Ray(Place, way, out var wall, KickLook, Walls) && wall.Distance < FreeWay ? wall.Distance * ShareOfWay : Push;
        _rigid.Push(way * push);
    }

    public override void playFX(KQAttackReceiver.AttackReceiverArgs args)
    {
        MarkFx?.SetActive(false);
        var from = _Anim!.Transform.Position;
        if (!Physics.Ray(from, Vector3.UnitZ, out var back, BlastLook, Walls) || !Physics.Ray(from, -Vector3.UnitZ, out var front, BlastLook, Walls)) return;
        MivolAlarm.Coroutine(gasTankExplodies(args, zDist, Lines(back.Distance), 1));
        MivolAlarm.Coroutine(gasTankExplodies(args, zDist, Lines(front.Distance), -1));
    }

    static int Lines(float way) => Math.Min(MostLines, (int)MathF.Ceiling(way / zDist));

    public IEnumerator gasTankExplodies(KQAttackReceiver.AttackReceiverArgs args, float zDist, int expoledLines, int iSign_z)
    {
        var place = _Anim!.Transform.Position - Vector3.UnitY;
        var side = Side(args);
        if (side == 0) yield break;
        var line = 0;
        if (iSign_z < 0)
        {
            line = 1;                                               // the tank's own line is the other routine's
            yield return new WaitSeconds((InLine - 1) * intervals);
        }
        do
        {
            if (line != 0) place.Z += zDist * iSign_z;
            for (var i = 0; i < InLine; i++)
            {
                if (i > 0) yield return new WaitSeconds(intervals);
                explode(place + Vector3.UnitX * (side * xDist * i));
            }
        } while (++line < expoledLines);
    }

    public void explode(Vector3 position)
    {
        MivolPoolPoolKit.spawn(ModelAssets.Effect("ExplodeGround00"), position, EffectStays);
        KQAudio.SpawnAudioSource(position, KQAudio.Group.explode);
        if (MyHero is not { } hero || Hub.Model.ShellAttack.find("subWeapon_grenadeBasic") is not { } attack) return;
        var offensive = new KQShellOffensive(attack, hero) { position = position };
        KQBattle.CastAndSend(position, Radius, hero.Team.enemy!.layerReciever, offensive);
    }
}

/// <summary>Warns the hero who comes near a tank.</summary>
public class JuskGasTankTriggerReport : Component
{
    [SceneSet] public SceneObject? FxTriangleMark;

    protected override void OnTriggerEnter(Collider other)
    {
        if (Hub.BattleManager?.MyHero is { } hero && hero.trigger == other && Transform.Child("Tank") is { Object.Active: true })
            FxTriangleMark?.SetActive(true);
    }
}
