/// <summary>What somebody knows and carries: talents and buffs.</summary>
public interface IKQDictionary
{
    bool contains(KQMAbility.Ids ability);
    bool contains(KQMBuff.Ids buff);
    float value(KQMBuff.Ids buff);
}

/// <summary>Anything that takes part in a battle on one side: units, objectives, structures.</summary>
public interface IKQTeamMember : IKQDictionary, IKQMAttributeInstance
{
    INetworkViewOrigin Origin { get; }
    INetworkViewHologram Hologram { get; }

    /// <summary>For cut scenes: it stops attacking.</summary>
    void StoryMode();
    void BattleMode();

    /// <summary>Raised once a life, with the report of the death.</summary>
    event EventHandler<KQAttackArgs> Died;
    KQBattle.Role Role { get; }
    KQTeam Team { get; }

    /// <summary>Still takes part in the battle. Alive is who exists and is not <see cref="Dead"/>.</summary>
    bool Exists { get; }
    Vector3 Position { get; set; }
    Vector3 MovingTarget { get; set; }

    /// <summary>Follows the member on screen; effects, bubbles and bars hang on it.</summary>
    Transform DisplayTransform { get; }
    IMivolRadio Hp { get; }

    /// <summary>Its own pace of time, 0 while frozen.</summary>
    float TimeSpeed { get; }

    /// <summary>How much quicker than the world it is while a friend slows it down. What slows only itself down doesn't count.</summary>
    float Pace => MathF.Max(1, TimeSpeed);
    bool FaceRight { get; set; }
    void Revive();
    MivolAttackFormula.Result Hurt(IKQOffensive offensive, KQAttackArgs report);

    /// <summary>None when the buff was not taken.</summary>
    KQBuff? AddBuff(IKQTeamMember? giver, KQMBuff data);

    /// <summary>All of that name, whoever gave them.</summary>
    void RemoveAllBuffWithId(IKQTeamMember? giver, KQMBuff.Ids buffName);
    void RemoveBuff(KQBuff buff);

    /// <summary>Who summoned it.</summary>
    IKQTeamMember? Owner { get; set; }

    /// <summary>Its entry in the battle's plan of loot, -1 for none.</summary>
    int IndexForDropItem { get; set; }

    /// <summary>The collider of its hurt-box; reach and aim measure to its nearest point.</summary>
    Collider? DamageReciever { get; }
    bool Dead { get; }

    /// <summary>Dead, but team mates can bring it back.</summary>
    bool Rescuable { get; }
    bool Capture(CaptureData captureData);
}
