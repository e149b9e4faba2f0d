/// <summary>Turns what the player does into orders for his hero.</summary>
public class KQGhostPlayer(KQShell unit)
{
    /// <summary>Metres ahead to which the hero is sent, the least deflection that counts, and the depth of a lane.</summary>
    const float Ahead = 3, LeastDeflection = .2f, Lane = 1;

    /// <summary>Cosine of the widest turn that still leads the same way: from a key to the two beside each other.</summary>
    const float SameWay = .7f;

    /// <summary>What uses the hero's things, in the order of their slots.</summary>
    public static readonly (Key Key, Key Button)[] itemKeys = [(Key.J, Key.Joystick2), (Key.K, Key.Joystick0), (Key.L, Key.Joystick3)];

    /// <summary>Went down for somebody else, as a page: they are the hero's again once they were let go.</summary>
    readonly HashSet<Key> elsewhere = [];
    bool moving, _attacking, _throwing, _firing;
    Vector3 heading;

    /// <summary>The hero turns to the nearest enemy when it begins to shoot or to throw.</summary>
    public bool autoFace;

    public KQShellHero? shell { get; } = unit as KQShellHero;
    public IKQInput? input { get; set; }

    public void setMyPlayerInput(IKQInput? input) => this.input = input;

    /// <summary>Once a tick.</summary>
    public void think()
    {
        if (shell.IsGone() || input == null) return;
        elsewhere.RemoveWhere(static key => !Input.Held(key));
        Steer(shell);
        shell.UseLate();
        for (var i = 0; i < itemKeys.Length; i++) keyboadAction(itemKeys[i].Key, itemKeys[i].Button, i);
        if ((Input.WentDown(Key.Space) || Input.WentDown(Key.Joystick5)) && KQBattle.battleManager?.BattleUISlots?.skill is { Available: true, Object.Active: true })
            shell.slotUse(shell.slotAbility);
        Fire(shell);
        Face(shell);
    }

    /// <summary>Instead of thinking, while the player's keys are somebody else's.</summary>
    public void LookAway()
    {
        foreach (var (key, button) in itemKeys)
        {
            if (Input.WentDown(key)) elsewhere.Add(key);
            if (Input.WentDown(button)) elsewhere.Add(button);
        }
        if (Input.WentDown(Key.M)) elsewhere.Add(Key.M);
    }

    bool Holds(Key key) => Input.Held(key) && !elsewhere.Contains(key);

    void Steer(KQShellHero hero)
    {
        var stick = input!.move.axis;
        var way = new Vector3(Input.Axis("Horizontal") + stick.X, 0, Input.Axis("Vertical") + stick.Y) * Ahead;
        if (way.Length() < LeastDeflection) way = default;
        // Who lets go stops the hero once; then others may send it about.
        if (moving || way != default) hero.MovingTarget = hero.Position + way.Unit() * Ahead;
        moving = way != default;
        if (!moving) heading = default;
        else if (Vector3.Dot(way.Unit(), heading) < SameWay)
        {
            heading = way.Unit();
            hero.Leave();
        }
    }

    void Fire(KQShellHero hero)
    {
        var finger = hero.CeasefireCounter.Pressed;
        if (Input.WentDown(Key.M)) hero.Press();
        else if (hero.InBattleMode && (finger || Holds(Key.M))) hero.AttackAllowed = true;
        // Also when the key went up while the hero didn't listen. Who changes weapons has the next one down before the last is up.
        var firing = Holds(Key.M) || Array.Exists(itemKeys, item => Holds(item.Key) || Holds(item.Button));
        if (_firing && !firing && !finger) hero.AttackAllowed = false;
        _firing = firing;
    }

    void Face(KQShellHero hero)
    {
        // A charge flies where he looks.
        var throws = hero.state is KQShellStateThrow;
        var begins = !_attacking || hero.CeasefireCounter.Anew;
        if (autoFace && begins && (hero.AttackAllowed || throws && !_throwing)) FaceNearest(hero);
        (_attacking, _throwing, hero.CeasefireCounter.Anew) = (hero.AttackAllowed, throws, false);
    }

    static void FaceNearest(KQShellHero hero)
    {
        if (hero.Team.enemy?.Alives.Where(enemy => MathF.Abs(enemy.Position.Z - hero.Position.Z) < Lane)
            .MinBy(enemy => Vector3.DistanceSquared(enemy.Position, hero.Position)) is not { } nearest) return;
        // A button may have begun the blow already in this tick, and blows keep their facing.
        hero.flip.flip(nearest.Position.X <= hero.Position.X);
    }

    public void keyboadAction(Key keycode, Key Joylstick, int index)
    {
        if (shell.IsGone() || index < 0 || index >= shell.slotItems.Length) return;
        var slot = shell.slotItems[index];
        if (Input.WentDown(keycode) || Input.WentDown(Joylstick))
        {
            if (slot?.UiSlot is not { Destroyed: false } button) return;
            // The pad's button has turned the pages of a talk, and some press it once more: what would be gone waits until it is to be seen.
            if (slot is not KQMSlotItemWeapon && !button.Object.Active) return;
            if (button.Available)
            {
                // Who keeps the key of his meal down wants to eat on, and attacking would end it. Who drinks on the run wants to run on,
                // and who dashes once more a moment too early wants no blow instead.
                if (slot is KQMSlotItemWeapon) shell.Press();
                else if (slot is not KQMSlotItem { data.slot: KQModel.ItemCategory.Food or KQModel.ItemCategory.Potion } && !shell.TooSoon(slot)) shell.AttackAllowed = true;
                shell.slotUse(slot);
            }
        }
        // Whoever kept the key down through a story, a blow or his own fall fights on, also when nobody heard it go down.
        else if (slot is KQMSlotItemWeapon && shell.InBattleMode && (Holds(keycode) || Holds(Joylstick)))
        {
            if (!shell.AttackAllowed) shell.slotUse(slot);
            shell.AttackAllowed = true;
        }
    }

    /// <summary>A button of the interface was pressed.</summary>
    public void slot(object? ui, KQMSlot slot) => shell?.slotUse(slot);
}
