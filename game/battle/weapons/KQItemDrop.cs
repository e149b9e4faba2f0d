using Halvemont.MobileGameBrivor.Model;

/// <summary>
/// Something on the ground that a hero collects by touching it. It jumps out, lies there for a while, blinks and is gone.
/// What it gives is the business of its kind; every kind gives a little money and fury.
/// </summary>
public partial class KQItemDrop : Component
{
    /// <summary>Seconds in which nobody can have it yet, in which it lies there, and blinks.</summary>
    const float JumpTime = .5f, LyingTime = 11, BlinkTime = 1;

    /// <summary>Metres a second with which it jumps out: aside and up; and what the air takes of that, until it falls.</summary>
    const float Aside = 2, Up = 20, AirDrag = 4.5f;
    const float MostMoney = 10, Fury = .002f;

    /// <summary>Seconds of the flight to the interface, and metres from where it counts as arrived.</summary>
    const float FlightSmooth = .2f, Arrived = .1f;

    [SceneSet(Needed = true)] public Collider? _collider;
    [SceneSet] public MivolFxTwinkleRenderer? _conditionNearDie;

    IEnumerator? __lifeTime, _flyToCoroutine;
    Body? body;

    /// <summary>It was laid out in the street and fell from nobody, so it is there until somebody takes it.</summary>
    protected bool Keeps => __lifeTime == null;

    protected static KQBattleManager? battle => KQBattle.battleManager;
    Body Body => body ??= Get<Body>()!;

    protected virtual void OnSpawned()
    {
        Transform.Rotation = Quaternion.Identity;
        var toss = Chance.Game.InSphere() * Aside;
        (Body.Gravity, Body.Drag, Body.Velocity) = (true, AirDrag, new(toss.X, toss.Y + Up, 0));
        MivolAlarm.Replace(ref __lifeTime, LifeTime());
    }

    protected override void OnFixedStep()
    {
        if (Body.Velocity.Y < 0) Body.Drag = 0;
    }

    IEnumerator LifeTime()
    {
        _collider!.Enabled = false;
        yield return new WaitSeconds(JumpTime);
        _collider.Enabled = true;
        yield return new WaitSeconds(LyingTime);
        if (_conditionNearDie.IsAlive())
        {
            _conditionNearDie.duration = 2 * BlinkTime;
            _conditionNearDie.start();
        }
        yield return new WaitSeconds(BlinkTime);
        Vanish();
    }

    protected void Vanish()
    {
        KQPool.spawnFx("FXSoleSmke", Transform.Position);
        MivolPoolPoolKit.despawnOrDestory(Object);
    }

    /// <summary>A hero has it.</summary>
    public virtual void pickup(KQItemCollector collector)
    {
        if (Destroyed) return;
        _collider!.Enabled = false;
        // Without its collider it would fall through the street.
        (Body.Gravity, Body.Velocity) = (false, default);
        if (battle is { } manager) manager.money += (int)(MostMoney * Chance.Game.Value);
        if (collector.shell is { } hero) hero.fury.rate += Fury;
        KQAudio.SpawnAudioSource(Transform.Position, KQAudio.Group.itemPick);
        EventLog.Write($"{collector.shell?.heroName} picks up {Object.Name}");
    }

    /// <summary>Flies to a place, or to a widget of the interface, and vanishes there with a flash.</summary>
    public void flyTo(Transform? tra, Action onEnd)
    {
        if (!Object.Active) return;
        MivolAlarm.Cancel(__lifeTime);
        MivolAlarm.Replace(ref _flyToCoroutine, Fly(tra, onEnd));
    }

    IEnumerator Fly(Transform? target, Action onEnd)
    {
        var (way, life) = (Vector3.Zero, Object.PresentLife);
        (Body.Gravity, Body.Velocity) = (false, default);
        _collider!.Enabled = false;
        var camera = Camera.Main;
        var shift = camera == null ? default : Transform.Position - camera.Transform.Position;
        while (life.IsSame && target.IsAlive())
        {
            // It keeps its place on the screen while the camera moves.
            var at = camera == null ? Transform.Position : camera.Transform.Position + shift;
            var goal = OnScreen(target, at);
            at = Geometry.SmoothDamp(at, goal, ref way, FlightSmooth, Clock.Delta);
            Transform.Position = at;
            if (camera != null) shift = at - camera.Transform.Position;
            if (Vector3.Distance(at, goal) < Arrived) break;
            yield return null;
        }
        _flyToCoroutine = null;
        if (!life.IsSame) yield break;
        var place = Transform.Position;
        MivolPoolPoolKit.despawnOrDestory(Object);
        onEnd();
        KQPool.spawnFx("Slash02_small", place);
    }

    /// <summary>A widget has its place on the screen: the point behind it, as far from the eye as the pickup.</summary>
    static Vector3 OnScreen(Transform target, Vector3 from)
    {
        if (target.Get<Widget>() is not { } widget || Camera.Main is not { } camera) return target.Position;
        var middle = widget.Area.Through(widget.Place).Middle;
        return camera.ScreenToWorld(new(middle, camera.WorldToScreen(from).Z));
    }

    protected override void OnDisabled()
    {
        battle?.itemsDroppedOnGround.Remove(this);
        MivolAlarm.Cancel(__lifeTime);
        MivolAlarm.Cancel(_flyToCoroutine);
        _flyToCoroutine = null;
        if (_conditionNearDie is { Destroyed: false, Enabled: true }) _conditionNearDie.end();
    }

    /// <summary>Where it flies to: a part of the interface, or the hero when there is none.</summary>
    protected static Transform? Goal(Component? part, KQItemCollector collector) => part.IsAlive() ? part.Transform : collector.shell?.DisplayTransform;

    protected static IReadOnlyList<IKQTeamMember> Mates(KQItemCollector collector) => collector.shell?.Team.OrNull()?.Alives ?? [];
}

public class KQItemDropCash : KQItemDrop
{
    const int Worth = 10;

    public override void pickup(KQItemCollector collector)
    {
        base.pickup(collector);
        if (battle is { } manager) manager.money += Worth;
        var goal = Goal(battle?._heroIcon, collector);
        flyTo(goal, () => KQAudio.SpawnAudioSource(goal.OrNull()?.Position ?? default, KQAudio.Group.gainCash));
    }
}

/// <summary>A piece of equipment. Who wins gets it also when it lay there until it vanished.</summary>
public partial class KQItemDropInventory : KQItemDropCash
{
    static readonly KQAudio.Group[] dropSounds =
    [
        KQAudio.Group.ItemDroppedRare1, KQAudio.Group.ItemDroppedRare2, KQAudio.Group.ItemDroppedRare3,
        KQAudio.Group.ItemDroppedRare4, KQAudio.Group.ItemDroppedRare5,
    ];

    [SceneSet] public SpriteView? _renderer;
    bool picked;

    public IKQMInventory? Item { get; private set; }

    public void initialize(IKQMInventory idInventory)
    {
        (Item, picked) = (idInventory, false);
        if (_renderer.IsAlive() && idInventory.sprite is { } sprite) _renderer.Sprite = sprite with { Size = _renderer.Sprite?.Size ?? sprite.Size };
        KQAudio.SpawnAudioSource(Transform.Position, dropSounds[idInventory.rare is >= 1 and <= 5 ? idInventory.rare - 1 : 0]);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        if (!picked && Item != null) battle?.LeftBehind.Add(Item);
        Item = null;                                                // the pool may hand it out for another piece
    }

    public override void pickup(KQItemCollector collector)
    {
        if (picked || Item == null) return;
        base.pickup(collector);
        picked = true;
        battle?.itemPickingRegister(Item);
        KQAudio.SpawnAudioSource(Transform.Position, KQAudio.Group.itemPick);
    }
}

/// <summary>What the meeting of two crowds leaves behind for the hero's workshop.</summary>
public class KQItemDropMaterial : KQItemDropCash
{
    [SceneSet] public SpriteView? SpriteRenderer;
    [SceneSet] public Sprite? Money, Milk, Iron, Suger, Bomb, Radiation;
    Material _material;

    public Material Material
    {
        get => _material;
        set
        {
            _material = value;
            var picture = value switch
            {
                Material.Cash => Money,
                Material.Iron => Iron,
                Material.Bomb => Bomb,
                Material.Milk => Milk,
                Material.Suger => Suger,
                Material.Radiation => Radiation,
                _ => null,
            };
            if (picture != null && SpriteRenderer.IsAlive()) SpriteRenderer.Sprite = picture;
        }
    }

    public override void pickup(KQItemCollector collector)
    {
        base.pickup(collector);
        if (battle is { } manager) manager.CollectedMaterials[Material].Number++;
    }
}

/// <summary>Fills every clip of every hero of the team.</summary>
public abstract class KQItemDropAmmo : KQItemDrop
{
    protected abstract string prefabFx { get; }

    public override void pickup(KQItemCollector collector)
    {
        base.pickup(collector);
        foreach (var hero in Mates(collector).OfType<KQShellHero>())
        {
            hero.ammoRefill(1);
            ShowOn(hero, prefabFx);
        }
        KQAudio.SpawnAudioSource(Transform.Position, KQAudio.Group.batteSupplyAmmo);
        flyTo(Goal(battle?._heroIcon, collector), () => { });
    }

    /// <summary>On the member, at its feet.</summary>
    internal static void ShowOn(IKQTeamMember member, string effect)
    {
        if (MivolPoolPoolKit.spawn(battle?.GetCache(effect), parent: member.DisplayTransform) is { } shown)
            shown.Transform.Position = member.Position - new Vector3(0, KQShell.Hip, 0);
    }
}

public class KQItemDropAmmoClip : KQItemDropAmmo
{
    protected override string prefabFx => "Fx/FX_PlusAmmo";
}

public class KQItemDropAmmoPack : KQItemDropAmmo
{
    protected override string prefabFx => "Fx/FX_PlusAmmo_Big";
}

/// <summary>Heals the whole team.</summary>
public abstract class KQItemDropHealth : KQItemDrop
{
    /// <summary>The share of its worth that somebody must need before it is taken.</summary>
    const float WorthIt = .5f;

    /// <summary>The share of the full health.</summary>
    protected abstract float value { get; }
    protected abstract string prefab { get; }

    /// <summary>Laid out for the hero: he doesn't spend it on the scratch of somebody else.</summary>
    [SceneSet] public bool ForHimself;

    public override void pickup(KQItemCollector collector)
    {
        // A meal is no use to who is whole: it waits until he comes back hungry.
        if (Keeps && Mates(collector).All(member => member.Hp.rate > 1 - WorthIt * value || ForHimself && member != collector.shell)) return;
        base.pickup(collector);
        foreach (var member in Mates(collector))
        {
            member.Hp.rate += value;
            KQItemDropAmmo.ShowOn(member, prefab);
        }
        KQAudio.SpawnAudioSource(Transform.Position, KQAudio.Group.batteSupplyHp);
        flyTo(Goal(battle?._sliderHpMine, collector), () => { });
    }
}

public class KQItemDropHealthCake : KQItemDropHealth
{
    protected override float value => .2f;
    protected override string prefab => "Fx/FX_PlusHealth_Big";
}

public class KQItemDropHealthDonut : KQItemDropHealth
{
    protected override float value => .1f;
    protected override string prefab => "Fx/FX_PlusHealth";
}

/// <summary>Strengthens the whole team for a while.</summary>
public abstract class KQItemDropBuff : KQItemDrop
{
    protected abstract KQMBuff.Ids _buffID { get; }
    protected abstract float _duration { get; }
    protected abstract string _prfabFxAttachFileName { get; }

    public override void pickup(KQItemCollector collector)
    {
        base.pickup(collector);
        foreach (var member in Mates(collector))
            member.AddBuff(member, new KQMBuff(_buffID) { duration = _duration, prfabFxAttachFileName = _prfabFxAttachFileName });
        KQAudio.SpawnAudioSource(Transform.Position, KQAudio.Group.batteSupplyHp);
        flyTo(Goal(battle?._sliderHpMine, collector), () => { });
    }
}

public class DropBeef : KQItemDropBuff
{
    protected override KQMBuff.Ids _buffID => KQMBuff.Ids.GiftboxAttack;
    protected override float _duration => 10;
    protected override string _prfabFxAttachFileName => "Jusk_Temp_AtkBuff";
}

public class DropPork : KQItemDropBuff
{
    protected override KQMBuff.Ids _buffID => KQMBuff.Ids.GiftboxDef;
    protected override float _duration => 10;
    protected override string _prfabFxAttachFileName => "FX_PlusArmor_Loop";
}

/// <summary>Fills every slot of every hero of the team. What fell from somebody lies there until its time is over; what was laid out is gone with its use.</summary>
public class KQItemDropSlotRefill : KQItemDrop
{
    public override void pickup(KQItemCollector collector)
    {
        KQShellHero[] heroes = [.. Mates(collector).OfType<KQShellHero>()];
        // As a meal does, it waits for somebody who has used something up.
        if (Keeps && heroes.All(hero => hero.slotItems.All(slot => slot == null || slot.count == slot.countMax))) return;
        base.pickup(collector);
        foreach (var hero in heroes) hero.subweaponRefill();
        if (Keeps) Vanish();
    }
}

/// <summary>What of a hero touches pickups.</summary>
public class KQItemCollector : MivolHVSAction
{
    public sealed class PickedArgs : EventArgs
    {
        public KQItemDrop ItemDrop { get; internal set; } = null!;
    }

    [SceneSet] public KQShellHero? shell;
    [SceneSet(Needed = true)] public MivolHVSConditionCollider? conditionCollider;
    readonly PickedArgs args = new();

    public event Action<KQItemCollector, PickedArgs> Picked = delegate { };

    protected override void OnTriggerStay(Collider other)
    {
        if (other.Get<KQItemDrop>() is not { Destroyed: false } drop) return;
        drop.pickup(this);
        if (other.Enabled) return;                                  // it was left where it lies
        args.ItemDrop = drop;
        Picked(this, args);
    }
}
