// An older way to show the units of others: the scene or a template says which kind of view it is. Nothing makes them now.

/// <summary>Holds a unit that it builds from what its maker has sent.</summary>
public abstract class KQRelayNetworkViewShell : Component, INetworkBorn
{
    protected KQShell? _shell;

    public KQShell? shell { get => _shell; set => _shell = value; }
    public IKQShellNetworkSync? shellNetwork => null;
    /// <summary>
    /// Also true once destroyed or without a network view, so in those cases Hologramize makes no
    /// copy.
    /// </summary>
    public bool isMine => Destroyed || Get<NetworkView>() is not { } view || view.IsMine;

    protected object?[] Data => Get<NetworkView>()?.Data ?? [];

    public virtual void Instantiated(NetworkView view) => Object.Survives = true;
    public abstract KQShell? Hologramize();
    public void unshellize() => _shell = null;
    protected override void OnDestroyed() => unshellize();

    /// <summary>A new life on its side, in which it does nothing by itself.</summary>
    public void shellReset(IKQMShell data)
    {
        // Needs at least two values, the second a party: ["x"] alone ends here, with the unit
        // neither initialized nor kept from attacking. Subclasses read the first value themselves.
        if (_shell.IsGone() || Data is not [_, KQBattle.Party party, ..] || KQBattle.battleManager is not { } battle) return;
        if (Array.Find(battle.teams, team => team.party == party) is not { } own) return;
        _shell.initialize(data, own);
        _shell.AttackAllowed = false;
    }
}

public class KQRelayNetworkViewShellHero : KQRelayNetworkViewShell
{
    KQBackendDataOtherHero? _heroData;

    public override void Instantiated(NetworkView view)
    {
        base.Instantiated(view);
        _heroData = KQRelay.ReadRecord<KQBackendDataOtherHero>(Data.FirstOrDefault());
    }

    public override KQShell? Hologramize()
    {
        if (_shell.IsAlive() || isMine || _heroData?.GetModelData() is not { } model || model.prefab is not { } template) return _shell;
        var hero = template.Object.Copy(Transform.Position, Quaternion.Identity).Get<KQShellHero>()!;
        // Must be set before shellReset, which works on this field and gives up when it holds no
        // unit.
        _shell = hero;
        hero.initialize(_heroData);
        shellReset(model);
        return hero;
    }

    protected override void OnDestroyed()
    {
        // Has to come before the base call, which clears the field. The hero is only switched off,
        // not despawned.
        _shell.OrNull()?.Object.SetActive(false);
        base.OnDestroyed();
    }
}

public class KQRelayNetworkViewShellMinion : KQRelayNetworkViewShell
{
    public override KQShell? Hologramize()
    {
        if (_shell.IsAlive() || isMine) return _shell;
        var kinds = Hub.Model.shells;
        // A name that is absent or not found falls back to this kind, whereas a hero whose data
        // can't be read isn't shown.
        var kind = kinds.find(Data.FirstOrDefault() as string ?? "") ?? kinds.find(KQModel.Minion.ZombieDidaDaZez)!;
        _shell = MivolPoolPoolKit.spawn(kind.prefab, Transform.Position, despawnAfter: 0);
        if (_shell != null)
        {
            shellReset(kind);
            return _shell;
        }
        Log.Info("shell==null");
        // The view belongs to somebody else at this point, so the client sends nothing: the object
        // goes in this game alone, and the others keep theirs.
        KQRelay.Here.Destroy(Get<NetworkView>()!);
        return null;
    }

    protected override void OnDestroyed()
    {
        // A unit that is already destroyed or switched off is left as it is.
        if (_shell is { Destroyed: false, Object.Active: true }) _shell.despawn();
        base.OnDestroyed();
    }
}

public class KQRelayNetworkViewShellBoss : KQRelayNetworkViewShellMinion;
