using System.Collections;
using Content;
using Theatre.Streets;
using Tests.Engine;

namespace Tests.Battle.Manager;

/// <summary>A battle as players get it, with its interface, in a quiet street: nobody comes unless a test sends him.</summary>
public abstract class WholeBattle : WorldTest
{
    const string Scene = "quiet street";

    /// <summary>Ticks until the player can play, and some more.</summary>
    const int UntilReady = 70;

    protected KQBattleManager Battle => Brivor.Instance.BattleManager!;

    protected WholeBattle()
    {
        Catalogue.Register();
        Scenes.Provide(Scene, () =>
        {
            StreetParts.Street(new StreetPlan("sunset", 3, 80));
            var stage = new SceneObject("stage").Add<Quiet>();
            stage.Transform.Position = new(20, 0, 3);
        });
        Begin();
    }

    /// <summary>Also once more: another battle with the same player.</summary>
    protected static void Begin()
    {
        Scenes.Open(Scene);
        Ticks(UntilReady);
    }

    protected static Brivor Hub => Brivor.Instance;
    protected KQShellHero Hero => Battle.MyHero!;
    protected KQBattle.KQUIBattleManager Pages => Battle._uiBattle!;

    protected static void Seconds(float seconds) => Ticks((int)MathF.Round(seconds * 60));

    protected KQShell Enemy(float x = 24, Minion kind = Minion.ZombieDidaDaZez) => (KQShell)Battle.CreateMinion(kind, Battle.teamEnemy, new(x, KQShell.Hip, 3))!;

    /// <summary>Somebody on the hero's side, so many metres ahead of him.</summary>
    protected KQShell Ally(float ahead, Minion kind = Minion.PoliceDidaDaZez_baton) => (KQShell)Battle.CreateMinion(kind, Battle.teamAlly, Hero.Position + Vector3.UnitX * ahead)!;

    /// <summary>The hero has brought it along, and its button shows it.</summary>
    protected KQMSlotItem Carry(int place, string thing)
    {
        var slot = Hero.slotItems[place] = Hero.bSlot(thing)!;
        Battle.onShelled(Hero);
        return slot;
    }

    /// <summary>Whoever the player's interface shows.</summary>
    protected string Page => Battle._pageUIControl!.Transform.Parent!.Children.Where(page => page.Object.ActiveSelf).Select(page => page.Object.Name).SingleOrDefault() ?? "";

    sealed class Quiet : KQStageManager
    {
        public override Troop[] troopsCalledOnlyOnce => [];

        public override IEnumerator sectionInitial()
        {
            yield break;
        }
    }
}
