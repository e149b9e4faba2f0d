/// <summary>What minions with guns share.</summary>
public abstract partial class KQShellMinion
{
    const float ShotLoudness = .5f;

    /// <summary>Fire and a bang at the end of the gun.</summary>
    protected void Muzzle(string effect, string sound)
    {
        var place = skeletonAnimation.BoneInWorld("muzzle");
        foreach (var part in (ReadOnlySpan<string>)[effect, "gunpoint/brass"])
            if (KQPool.spawnFx(part, place) is { } shown) shown.Transform.Rotation = FaceTurn;
        KQAudio.Play3D(Position, sound, ShotLoudness);
    }

    /// <summary>Shoots straight ahead, or at the nearest enemy in the gun's aim.</summary>
    /// <param name="aimed">Seconds for which everybody could see it coming.</param>
    protected void Shoot(IKQMAttack gun, string effect, string sound, float aimed)
    {
        Muzzle(effect, sound);
        var offensive = new KQShellOffensive(gun, this);
        var hit = KQBattle.castGun(gun, this, offensive, Position);
        EventLog.Write($"{LogName} shoots {gun.id} after {aimed / Clock.Step:0} ticks, hits {hit.Length}");
        KQBattle.SendAttack(hit, offensive, this);
    }

    /// <summary>The sounds of all lines of a police character.</summary>
    protected static List<AudioClip> PoliceClips(string character, string folder) =>
    [
        .. Sheet.PoliceSerif.Instance.Rows.Where(row => row._character == character)
            .SelectMany(row => new[] { row._hurt, row._skill, row._walk, row._die, row._killelite })
            .Where(file => file.Length > 0).Distinct().Select(file => LoadVoiceClip(folder, file)).OfType<AudioClip>(),
    ];

    /// <summary>The end of a gun that shoots without pause: it burns while it is shown, and stays at the barrel.</summary>
    protected SceneObject MakeGunFire(float size = 1)
    {
        var fire = new SceneObject("GunFire", Object);
        fire.SetActive(false);
        fire.Transform.LocalScale = new(size);
        fire.Add<BoneFollower>(f => (f.Skeleton, f.Bone) = (skeletonAnimation, "muzzle"));
        fire.Add<Particles>(p => p.Effect = "gunpoint/fxGatlingFire");
        return fire;
    }

    protected void ShowGunFire(SceneObject fire)
    {
        fire.Transform.Rotation = FaceTurn;
        fire.SetActive(true);
    }
}
