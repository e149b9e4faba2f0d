/*
 * Plays through talks, loot, hiring and escorting in a running battle. The base constructor opens
 * the scene and ticks until the hero is ready, so the tests can use `Battle` and `Hero` at once.
 * Time passes only when a test calls `Ticks` or `Seconds`, at 60 ticks a second. `Escort` and
 * `Blow` build the figure to protect and the hits it takes.
 */
using Dialogue = KQBattleUIDialogue.Dialogue;

namespace Tests.Battle.Manager;

/// <summary>Dialogues, loot, the hire shop and whom the player must protect.</summary>
public sealed class StoryAndShopTests : WholeBattle
{
    [Fact]
    public void Lines_turn_page_by_page_and_the_end_is_told_once()
    {
        var (box, ends) = (Battle.DialoguePortrait!, 0);
        // The 6 returned is no count of page turns: three calls of `Next` finish both lines.
        Assert.Equal(6, box.QueueSet(() => ends++, [new Dialogue("雷札德", "走吧走吧！"), new Dialogue("", new string('啊', 30))]));
        box.Next();
        Assert.Equal(("雷札德", true), (((KQBattleUIDialoguePortrait)box).left.name!.Text, box.InTalking));
        box.Next();
        box.Next();
        Assert.Equal((1, false), (ends, box.InTalking));
        // An unknown section queues nothing and calls back at once, without a tick, so whoever
        // waits for the end is not left hanging.
        Assert.Equal(0, box.QueueSet(() => ends++, "no such section"));
        Assert.Equal(2, ends);
    }

    [Fact]
    public void A_section_ends_for_who_waits_for_it_when_the_player_has_read_it()
    {
        Battle.StoryMode();
        // Eleven taps, from 0.2 to 2.2 seconds, so the three seconds below outlast the last one.
        // The two ticks before the first check end well before the first tap.
        Input.From(new InputScript(string.Join('\n', Enumerable.Range(1, 11).Select(i => $"{i * .2f} tap Return"))));
        var talk = Battle.StartRoutine(Battle.DialoguePortrait!.QueueRoutine("1_2"));
        Ticks(2);
        Assert.False(talk.Ended);
        Seconds(3);
        Assert.True(talk.Ended);
    }

    /// <summary>A pad's button for the second weapon also turns pages.</summary>
    [Fact]
    public void Who_still_shoots_when_a_talk_begins_reads_its_first_line()
    {
        Battle.StoryMode();
        var box = Battle.DialoguePortrait!;
        box.QueueSet(() => { }, [new Dialogue("雷札德", "一"), new Dialogue("雷札德", "二"), new Dialogue("雷札德", "三")]);
        Input.From(new InputScript("0.2 tap Joystick0\n0.4 tap Joystick0\n0.6 tap Joystick0\n1 tap Joystick0\n1.4 tap Joystick0"));
        // The three taps up to 0.6 seconds leave two of three lines waiting, so they have not
        // turned a page. Those at 1 and 1.4 seconds bring the count to 0 by 1.7.
        Seconds(.9f);
        Assert.Equal(2, box.LinesLeft);
        Seconds(.8f);
        Assert.Equal(0, box.LinesLeft);
    }

    [Fact]
    public void Rare_loot_needs_luck_and_loot_of_other_stages_never_drops()
    {
        Hub.Mission.Stage = "RoutineRed1";
        Assert.All(KQBattleManager.GetItemsForDrop(300), item => Assert.True(item.BattleDropAvailable is "yes" or "RoutineRed1"));
        (Hub.UserData.Luck, Hub.LuckBeforeBattle) = (0, 0);
        // With no luck, rarity stays within 1 to 3. A large number is asked for because the draw
        // is random and a small one could miss a breach.
        Assert.All(KQBattleManager.GetItemsForDrop(300), item => Assert.InRange(item.rare, 1, 3));
        Assert.Empty(KQBattleManager.GetItemsForDrop(0));
        // An invalid id still gives an object, only one without items.
        Assert.Empty(Battle.GetDropData(-1).GetItems());
    }

    [Fact]
    public void Who_is_hired_is_paid_and_nobody_pays_without_money()
    {
        var shop = Battle.uiGoodsManager;
        var cell = World.Template(() =>
        {
            var it = new SceneObject("cell");
            it.Add<KQBattleUIGoodsCell>(c => (c.icon, c.price) = (it.Add<Image>(), it.Add<Label>()));
            return it;
        });
        shop._prefab = cell.Get<KQBattleUIGoodsCell>();
        var group = new SceneObject("goods", Battle._canvas!.Object).Transform;
        Battle.money = 10;
        shop.refresh(group, [new(Minion.PoliceDidaDaZez_baton, 10), new(Minion.PoliceDidaDaZez_baton, 11)]);
        // Looks the cell up afresh on each call. `index` is the position in the list given to
        // `refresh`, so 0 costs 10 and 1 costs 11.
        KQBattleUIGoodsCell Cell(int i) => group.Children.Where(c => c.Object.Active).Select(c => c.Object.Get<KQBattleUIGoodsCell>()!).Single(c => c.index == i);
        Cell(1).OnPointerClick(new());
        Assert.Equal((10u, 1), (shop.fund, Battle.teamAlly.Alives.Count));
        // A price equal to the fund is still affordable: 10 - 10 leaves 0, and the team grows from
        // the hero alone to two.
        Cell(0).OnPointerClick(new());
        Assert.Equal((0u, 2), (shop.fund, Battle.teamAlly.Alives.Count));
        Battle.money = 0;
        Assert.Equal(0u, shop.fund);
    }

    [Fact]
    public void Who_is_escorted_stops_when_hit_and_his_death_is_the_end()
    {
        var escort = Escort();
        escort.BattleMode();
        Assert.Equal(200, escort.Hp.value, .01f);
        escort.Hurt(Blow(1));
        Assert.Equal(KQDefenceTargetEscort.State.stop, escort.state);
        Seconds(2.1f);
        Assert.Equal(KQDefenceTargetEscort.State.move, escort.state);
        var before = escort.Hp.value;
        escort.StoryMode();
        // In story mode a blow costs no health, and the escort still stands after the 2.1 seconds
        // that were enough to set him moving in battle.
        escort.Hurt(Blow(1));
        Seconds(2.1f);
        Assert.Equal((before, KQDefenceTargetEscort.State.stop), (escort.Hp.value, escort.state));
        escort.BattleMode();
        var defeats = 0;
        Battle.Defeated += (_, _) => defeats++;
        escort.Hurt(Blow(99999));
        // Dead is final: a second fatal blow does not raise `Defeated` again, and the state set
        // afterwards does not take.
        escort.Hurt(Blow(99999));
        escort.state = KQDefenceTargetEscort.State.move;
        Assert.Equal((1, KQDefenceTargetEscort.State.dead), (defeats, escort.state));
    }

    /// <summary>
    /// The tags rule out a miss and armour, so the damage given is what reaches the health.
    /// </summary>
    static KQOffensive Blow(float damage) => new() { attack = new KQMAttack { damage = damage, tags = [KQMAttack.Tag.mustHit, KQMAttack.Tag.ignoreArmor] } };

    [Fact]
    public void Who_waits_for_a_hero_who_is_there_already_goes_on()
    {
        var escort = Escort();
        escort.ccr!.Transform.Position = Hero.Position;
        // Makes sure the hero is near from the start, since the case under test is waiting for
        // somebody who never has to arrive.
        Assert.InRange(Vector3.Distance(escort.Position, Hero.Position), 0, 4);
        escort.state = KQDefenceTargetEscort.State.WaitForPlayer;
        Seconds(3);
        Assert.Equal(KQDefenceTargetEscort.State.move, escort.state);
    }

    /// <summary>
    /// Wires by hand what the escort needs: a trigger child that receives attacks, a skeleton, a
    /// locator, and one body shared by mover and escort. `Initialize` comes last, when all these
    /// references are set.
    /// </summary>
    static KQDefenceTargetEscort Escort()
    {
        var root = new SceneObject("escort");
        root.Transform.Position = new(22, KQShell.Hip, 3);
        var body = root.Add<Character>();
        var mover = root.Add<MivolCreatureCcr>(m => m.ccr = body);
        var box = new SceneObject("hurt-box", root);
        box.Add<Collider>(c => c.Trigger = true);
        var figure = new SceneObject("figure", root).Add<Skeleton>(s => s.Data = new("Escortee"));
        var escort = root.Add<KQDefenceTargetEscort>(e =>
        {
            (e._attackReceiver, e._traSelf, e._skeletonAnimation) = (box.Add<KQAttackReceiver>(), root.Transform, figure);
            (e._locatorMove, e._creature, e._ccr) = (new SceneObject("locator").Transform, mover, body);
        });
        escort.Initialize();
        return escort;
    }
}
