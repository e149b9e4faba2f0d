/*
 * Builds a street with two sandbags and a battle, and hands both to a Practice component. When
 * that starts, it puts the bags into the enemy team and logs each hit on them. Then it sends three
 * policemen into the allied team, a second apart, so that the bags are their opponents.
 */
using System.Collections;
using Content.Scenes.Playground;
using Content.Templates;
using Engine.Streets;

namespace Content.Scenes;

/// <summary>Sandbags in a street, and policemen who have come to train.</summary>
static class PracticeScene
{
    const float Middle = 20, BagHeight = 1.9f;

    /// <summary>
    /// Each turn starts at the angle where the last one ended, or the bag would jump: 0 to 16, to
    /// -8, to 0 at .45, the length of the state. "Bag" must be the name of the child in Sandbag.
    /// </summary>
    [Kept("data")] static readonly AnimatorClips bag = new AnimatorClips("bag").State("Still", .1f)
        .State("Hit", .45f, s => s.Turn("Bag", 0, 16, 0, .08f).Turn("Bag", 16, -8, .08f, .25f).Turn("Bag", -8, 0, .25f, .45f));

    public static void Build()
    {
        StreetParts.Street(new("sunset", 12, 2 * Middle, "-car"));
        var battle = ArenaParts.Battle();
        TestingSandbag[] bags = [Sandbag(Middle + 2, 2), Sandbag(Middle + 4.5f, 3.6f)];
        Thing("Practice", With<Practice>(p => (p.Battle, p.Bags, p.Middle) = (battle, bags, Middle)));
        StreetParts.CameraAt(Middle);
    }

    internal static TestingSandbag Sandbag(float x, float z)
    {
        var text = Thing("Damage", At(0, 1.35f, 0), With<WorldText>(t => (t.Size, t.Order, t.Colour) = (.5f, 5, Colour.White)));
        // The root stands at hip height, so the picture goes down by as much to reach the ground.
        // The sack's place is then .95 above it, half of BagHeight.
        var shown = Thing("Bag", At(0, -KQShell.Hip, 0), Thing("Sack", At(0, BagHeight / 2, 0),
            With<SpriteView>(v => v.Sprite = PropPictures.Find("Props/sandbag"))));
        var hurtBox = Thing("HurtBox", With<Collider>(c => (c.Shape, c.Radius, c.Height, c.Trigger) = (ColliderShape.Capsule, .5f, BagHeight, true)),
            With<KQAttackReceiver>());
        var sandbag = Thing("Sandbag", At(x, KQShell.Hip, z), shown, text, hurtBox, With<Animator>(a => a.Clips = bag));
        return sandbag.Add<TestingSandbag>(s => (s.DamageText, s.Animator, s.AttackReceiver) = (text.Get<WorldText>(), sandbag.Get<Animator>(),
            hurtBox.Get<KQAttackReceiver>()));
    }
}

/// <summary>Brings the bags into the battle and sends in whoever wants to hit them.</summary>
sealed class Practice : Component
{
    [SceneSet(Needed = true)] public KQBattleManager? Battle;
    [SceneSet] public TestingSandbag[] Bags = [];
    [SceneSet] public float Middle;

    protected override void OnStart()
    {
        foreach (var bag in Bags)
        {
            bag.Initialize(Battle!.teamEnemy);
            bag.Hurted += (_, hit) => EventLog.Write($"hit for {hit.Result.damage:0.0}");
        }
        StartRoutine(Arrive());
    }

    IEnumerator Arrive()
    {
        Minion[] trainees = [Minion.PoliceDidaDaZez_baton, Minion.PoliceOrvik, Minion.PoliceDidaDaZez_baton];
        foreach (var kind in trainees)
        {
            // Middle is 20, so they appear at x 15, left of the bags at 22 and 24.5.
            Battle!.CreateMinion(kind, Battle.teamAlly, new(Middle - 5, KQShell.Hip, 2.5f));
            yield return new WaitSeconds(1);
        }
    }
}
