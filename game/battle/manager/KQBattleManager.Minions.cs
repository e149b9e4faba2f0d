/// <summary>A unit that is no component: the battle advances it until it is no longer alive.</summary>
public interface IUpdater
{
    bool Alive { get; }
    void Update(float deltaTime);
    void Die();
}

public partial class KQBattleManager
{
    const string MinionPath = "Shells/[{0}]";

    /// <summary>Slots that are given out in turn: the thousand-and-first object ends the first.</summary>
    public sealed class UpdaterManger
    {
        public const int Size = 1000;

        readonly IUpdater?[] updaters = new IUpdater?[Size];
        int index;

        public void Add(IUpdater updater)
        {
            updaters[index]?.Die();
            updaters[index] = updater;
            index = (index + 1) % Size;
        }

        public void Update(float delta)
        {
            for (var i = 0; i < Size; i++)
            {
                if (updaters[i] is not { } updater) continue;
                if (updater.Alive)
                {
                    updater.Update(delta);
                    continue;
                }
                updaters[i] = null;
                updater.Die();
            }
        }
    }

    public IKQTeamMember? CreateMinion(KQModel.Minion minionId, KQTeam team, Vector3 position)
    {
        BeforeCreateMinion(minionId, team, position);
        var unit = CreateMinionWithoutNetworkView(minionId, team, position);
        // Units that are plain objects have nothing that others could see.
        if (unit?.Origin is { } origin) networkManager.AppendView(origin);
        return unit;
    }

    /// <summary>Units that are plain objects live in the ring.</summary>
    static NoStateShellBase? PlainUnit(KQModel.Minion minionId, KQTeam team, Vector3 position) => minionId switch
    {
        KQModel.Minion.boss_MrDivuv => new BossDivuv(team, position),
        KQModel.Minion.pet_chicken_Normal => new PetChicken(team, position),
        KQModel.Minion.pet_chicken_Scar => new PetChickenScar(team, position),
        KQModel.Minion.slave_pet_chicken_Bigger => new PetChickenBigger(team, position),
        KQModel.Minion.slave_pet_chicken_Huge => new PetChickenHuge(team, position),
        _ => null,
    };

    public IKQTeamMember? AddingUpdater(IUpdater unit)
    {
        Updaters.Add(unit);
        return unit as IKQTeamMember;
    }

    public IKQTeamMember? CreateMinionWithoutNetworkView(KQModel.Minion minionId, KQTeam team, Vector3 position)
    {
        if (PlainUnit(minionId, team, position) is { } plain) return AddingUpdater(plain);
        // Scripts name places on the ground, or beside a hero who may stand at a wall. Only who falls from above comes anywhere.
        if (Ground.Exists && KQShell.Standing(position) is var street && position.Y < street.Y + KQShell.Hip) position = street;
        if (MivolPoolPoolKit.spawn(Template(minionId), position, despawnAfter: 0) is not { } unit) return null;
        unit.initialize(team, appear: true);
        return unit;
    }

    KQShell? Template(KQModel.Minion minionId)
    {
        if (GetCache<KQShell>(string.Format(MinionPath, minionId)) is { } known) return known;
        Log.Missing($"no prefab : {minionId}");
        return GetCache<KQShell>(string.Format(MinionPath, KQModel.Minion.ZombieDidaDaZez));
    }
}
