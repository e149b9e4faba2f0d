/// <summary>Steers a hero without a player: companions, and the player's own in automatic play. It decides each time that it runs out.</summary>
public class KQGhostNPC : MIVOL.Counter
{
    /// <summary>Metres from which on it turns to whom it attacks, and to where it goes.</summary>
    const float TurnsToEnemy = 1, TurnsToGoal = 1.1f;

    /// <summary>Metres from who is down at which he shoots again: near enough to help.</summary>
    const float Beside = 1.5f;

    readonly KQShellBehaviourTeamFront _behaviour;

    public KQGhostNPC(IKQPlayer player, KQShell shell, float distance, IReadOnlyList<KQItemDrop>? itemsDrop)
    {
        hero = (KQShellHero)shell;
        _behaviour = new KQShellBehaviourTeamFront(hero.Team.enemy!, hero, distance, 0, null!);
    }

    public KQShellHero hero { get; }

    public override void Timesup()
    {
        think();
        Reset();
    }

    public void think()
    {
        if (KQBattle.battleManager is not { } battle || hero.IsGone()) return;
        var weapon = hero.dsWeaponSwitch.weaponNow;
        var attack = weapon.melees.Length > 0 ? weapon.melees[0] : weapon.data;
        _behaviour.Distance = attack.distance + attack.radius;
        var (feet, look) = _behaviour.FindTargetPosition(hero, null);
        var target = battle.StageManager?.TheTrigger is { Destroyed: false } exit && Stays(exit.Transform.Position) ? exit.Transform.Position : feet;
        foreach (var drop in battle.itemsDroppedOnGround)
            if (drop is { Destroyed: false, Object.Active: true } && Stays(drop.Transform.Position) && Vector3.Distance(drop.Transform.Position, hero.Position) < Vector3.Distance(target, hero.Position))
                target = drop.Transform.Position;
        hero.MovingTarget = target;
        hero.AttackAllowed = _behaviour.Executable;
        if (hero.AttackAllowed && hero.fury.rate >= 1 && !hero.InUltiamte) hero.slotUse(hero.slotAbility);
        ResecueBehaviour();
        Face(look);
    }

    /// <summary>Who is down comes before everything else, and first the player: only his fall can end the mission.</summary>
    public void ResecueBehaviour()
    {
        var player = KQBattle.battleManager?.MyHero;
        var down = hero.Team.membersIncludingFainted.Where(mate => mate is { Dead: true, Rescuable: true } && mate != hero && Stays(mate.Position)).OrderBy(mate => mate == player).LastOrDefault();
        if (down == null) return;
        hero.MovingTarget = down.Position;
        // Who aims walks, and who only strikes would stop at every step: first he has to be there.
        hero.AttackAllowed = !hero.dsWeaponSwitch.weaponNow.isPureMelee && Vector3.Distance(down.Position, hero.Position) < Beside;
    }

    /// <summary>Further away from the player he would be fetched before he has done anything there, again and again.</summary>
    bool Stays(Vector3 place) => KQBattle.battleManager?.MyHero is not { } player || player == hero || MathF.Abs(place.X - player.Position.X) < KQShell.LeashLength;

    void Face(Vector3 look)
    {
        var (enemy, way) = (look - hero.Position, hero.MovingTarget - hero.Position);
        if (hero.AttackAllowed && enemy.Length() > TurnsToEnemy) hero.FaceRight = enemy.X > 0;
        else if (way.Length() > TurnsToGoal) hero.FaceRight = way.X > 0;
    }
}
