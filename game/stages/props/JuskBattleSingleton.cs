/// <summary>What the props and groups of a scene share: one in each scene that needs it.</summary>
public class JuskBattleSingleton : Component
{
    public enum bouncingNumberType { normal, criticalStrike, miss, dodge }

    /// <summary>
    /// A slot for one jumping number. A later number of the same type takes it over once bInUse is
    /// false, so the list grows only when every slot of that type is still busy.
    /// </summary>
    sealed class _JuskBouncingNumber
    {
        public SceneObject? prefebGameObject;
        public bool bInUse;
        public int type;
    }

    /// <summary>Seconds: until the pool itself takes a number back, and until its slot is free again.</summary>
    const float SPAWN_RECYCLE_TIME = 6, UntilFree = 5;

    [WorldState] static JuskBattleSingleton? _instance;

    public static JuskBattleSingleton Instance
    {
        // Reading this can create the object: when no instance has registered, or the last one is
        // gone, a new one is made and remembered.
        get
        {
            if (_instance.IsAlive()) return _instance;
            SceneObject? home = null;
            return _instance = _JuskUtility.CreateSingletonObject(ref home).Get<JuskBattleSingleton>()!;
        }
    }

    public readonly List<JuskGiftBox> GiftBoxies = [];
    public readonly List<JuskTreasureBox> treasureBoxies = [];
    public readonly List<JuskGasTank> GasTanks = [];
    public readonly List<JuskTomb> Tombs = [];

    readonly List<_JuskBouncingNumber> numbers = [];
    /// <summary>
    /// bClear is never taken back. Once it is set, this instance makes no more numbers and its
    /// pending alarms do nothing.
    /// </summary>
    bool bClear, bTimeScaling;
    float timeScalingSpeed = 1, timeScaleDuration;

    protected override void OnCreated()
    {
        // The first living instance keeps its place; a second one doesn't replace it.
        if (_instance.IsGone()) _instance = this;
    }

    // Groups

    public void copyConcat<T>(Transform? group, ref T[] array) where T : Component => copyConcatByFor(group, ref array);

    /// <summary>Adds what the group's children are to what is listed already.</summary>
    public void copyConcatByFor<T>(Transform? group, ref T[] array) where T : Component
    {
        if (group.IsGone()) return;
        // The lookup goes over direct children only. A Transform is the child itself; anything
        // else is fetched from it, and OfType drops children that have none. Distinct keeps the
        // first of equals, so passing the same group twice adds nothing.
        array = [.. array.Concat(group.Children.Select(child => typeof(T) == typeof(Transform) ? (T)(Component)child : child.Get<T>()).OfType<T>()).Distinct()];
    }

    public void copyTransformByFor(Transform? group, ref Transform[] array) => copyConcatByFor(group, ref array);

    // Props

    public void initGiftBoxies(IReadOnlyList<Transform> boxies) => Fill(GiftBoxies, boxies, new("GiftBoxies._attackReciver == null", "GiftBoxies._boxAnim == null"), (box, walk) =>
    {
        // Parts are found by their position in the hierarchy, here and in the other init methods,
        // so reordering a prop's children hands over the wrong part. ElementAtOrDefault turns a
        // missing one into null.
        box._Anim = walk.ElementAtOrDefault(1)?.Get<Animator>();
        box.ExitFxAnim = walk[0].Children.ElementAtOrDefault(2)?.Get<Animator>();
        Rest(box.ExitFxAnim);
        box.ExitFxAnim?.Object.SetActive(false);
        // The order must match DropSpecificItem (0 money, 1 beef, 2 pork), because setItemActive
        // uses that number as the index into Drops.
        string[] names = ["Cash", "Drop Beef [dropItem]", "Drop Pork [dropItem]"];
        for (var i = 0; i < names.Length; i++) box.Drops[i] = Hide(walk.ElementAtOrDefault(2)?.Child(names[i])?.Object);
        box._box = Hide(box._attackReciver?.Object);
        box._triggerReport = box._box?.Transform.Parent?.Get<JuskGiftboxTriggerReport>();
        // The parent is hidden as well as each drop, so a drop is seen only when both have been
        // switched on.
        box._drop = Hide(box.Drops[0]?.Transform.Parent?.Object);
    });

    public void initTreasureBoxies(IReadOnlyList<Transform> boxies) => Fill(treasureBoxies, boxies, new("treasureBox._attackReciver == null", "treasureBox._boxAnim == null"), (box, walk) =>
    {
        box._Anim = walk.ElementAtOrDefault(1)?.Get<Animator>();
        for (var i = 0; i < box.Drops.Length; i++) box.Drops[i] = Hide(walk.ElementAtOrDefault(2)?.Children.ElementAtOrDefault(i)?.Object);
    });

    public void initGasTanks(IReadOnlyList<Transform> tanks) => Fill(GasTanks, tanks, new("attackReciver == null", "Anim == null"), (tank, walk) =>
    {
        tank._Anim = walk.ElementAtOrDefault(1)?.Get<Animator>();
        tank._rigid = walk[0].Object.GetBelow<Body>(includeInactive: true);
        tank.MarkFx = Hide(walk[0].Children.ElementAtOrDefault(1)?.Object);
    });

    public void initTomb(IReadOnlyList<Transform> tomb) => Fill(Tombs, tomb, new("myTomb._attackReciver == null", "myTomb._boxAnim == null"), (it, walk) =>
    {
        it._Anim = walk[0].Object.GetBelow<Animator>(includeInactive: true);
        // The report is expected on the animator's parent. Without it the tomb's onHurt ignores
        // every hit.
        it.triggerReporter = it._Anim?.Transform.Parent?.Get<JuskTombTriggerReport>();
    });

    readonly record struct Missing(string HurtBox, string Animator);

    /// <summary>A prop that lacks its hurt-box or its animator is reported and left out: nobody could break it.</summary>
    static void Fill<T>(List<T> list, IReadOnlyList<Transform> entries, Missing missing, Action<T, List<Transform>> parts) where T : JuskItemOnHurt, new()
    {
        list.Clear();
        foreach (var entry in entries)
        {
            var prop = new T { _attackReciver = entry.Object.GetBelow<KQAttackReceiver>(includeInactive: true) };
            // This has to run before the checks, since it is what sets _Anim. It therefore also
            // runs for props that are then left out.
            parts(prop, entry.Object.AllBelow<Transform>());
            if (prop._attackReciver == null) Log.Error(missing.HurtBox, entry);
            if (prop._Anim == null) Log.Error(missing.Animator, entry);
            if (prop._attackReciver == null || prop._Anim == null) continue;
            // An enabled animator means that the prop is shaking, and onHurt ignores hits
            // meanwhile. One left running here would make the prop unbreakable.
            Rest(prop._Anim);
            prop._attackReciver.onHurt += prop.onHurt;
            prop._attackReciver.Reciever = prop;                    // attacks pass by what nobody stands behind
            list.Add(prop);
        }
    }

    static void Rest(Animator? animator)
    {
        animator?.Enabled = false;
    }

    static SceneObject? Hide(SceneObject? it)
    {
        it?.SetActive(false);
        return it;
    }

    // The battle

    /// <summary>A point every two metres along and every metre deep, each a little off.</summary>
    public List<Vector3> getFirezonePoints(Collider[] zones)
    {
        var points = new List<Vector3>();
        foreach (var zone in zones)
        {
            // The left edge at the far side, from which columns go right and rows come nearer. A
            // zone 5 wide and 3 deep gives columns 1 to 2 and rows 1 to 3, so 6 points, at -0.5
            // and 1.5 from its middle along the street. Less than 2 wide or 1 deep gives none.
            var corner = zone.Center + zone.Transform.Position + new Vector3(-zone.Size.X / 2, 0, zone.Size.Z / 2);
            for (var column = 1; column <= (int)(zone.Size.X / 2); column++)
                for (var row = 1; row <= (int)zone.Size.Z; row++)
                {
                    var aside = Chance.Game.Value;
                    // One random value moves the point right and nearer by the same amount. It is
                    // added after the ground was looked up, so the height is that of the unmoved
                    // point.
                    points.Add(Ground.Nearest(corner + new Vector3(2 * column, 0, -row)) + new Vector3(aside, 0, -aside));
                }
        }
        return points;
    }

    public void DialogHeroTalk(string text) => Hub.BattleManager?.MyHero?.Talk(text);
    public void ShowQuestText(bool show, string text) => _JuskUtility.ShowQuestText(show, text);
    public IEnumerator FadeinClip(string clipName, float fadeTime) => _JuskUtility.fadeinClip(clipName, fadeTime);
    public void KillAllEmenies() => _JuskUtility.killAllEmenies();

    // Numbers that jump up

    /// <summary>None after <see cref="Clear"/>.</summary>
    public SceneObject? CreateJuskSpawn(Vector3 position, SceneObject template, int type)
    {
        if (bClear) return null;
        var slot = numbers.Find(it => !it.bInUse && it.type == type);
        var isNew = slot == null;
        slot ??= new() { type = type };
        slot.bInUse = true;
        slot.prefebGameObject = MivolPoolPoolKit.spawn(template, position, SPAWN_RECYCLE_TIME);
        if (isNew)
        {
            numbers.Add(slot);
            // A number in a new slot that appears during a change of speed joins it, for the full
            // duration counted from now.
            if (bTimeScaling) Pace(slot, timeScalingSpeed, timeScaleDuration);
        }
        // The pool may hand the same object out again before the alarm rings. Remembering its
        // present life lets the alarm take back only this number and not its successor.
        var life = slot.prefebGameObject?.PresentLife ?? default;
        MivolAlarm.Invoke(() =>
        {
            if (bClear) return;
            slot.bInUse = false;
            if (life.IsSame) MivolPoolPoolKit.despawn(life.Instance);
        }, UntilFree);
        return slot.prefebGameObject;
    }

    public void ChangeBouncingNumberSpeed(float speed, float duration)
    {
        // Numbers already listed are changed at once. The stored values are for those that get a
        // new slot before UsualPace ends the change.
        if (bClear) return;
        (bTimeScaling, timeScalingSpeed, timeScaleDuration) = (true, speed, duration);
        MivolAlarm.Invoke(UsualPace, duration);
        foreach (var slot in numbers) Pace(slot, speed, duration);
    }

    void UsualPace()
    {
        if (!bClear) (bTimeScaling, timeScalingSpeed) = (false, 1);
    }

    void Pace(_JuskBouncingNumber slot, float speed, float duration)
    {
        // The slot may hold nothing, a destroyed object or one without FloatingText; its speed is
        // then left alone.
        if (slot.prefebGameObject.OrNull()?.Get<FloatingText>() is not { } text) return;
        text.Speed = speed;
        MivolAlarm.Invoke(() =>
        {
            // The text can be destroyed before the duration is over, hence the second look.
            if (!bClear && text.IsAlive()) text.Speed = 1;
        }, duration);
    }

    public void Clear()
    {
        // Set before the list is emptied and never reset, since alarms already running can't be
        // called back and check this flag instead.
        bClear = true;
        numbers.Clear();
    }
}
