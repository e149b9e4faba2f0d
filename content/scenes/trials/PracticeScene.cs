/*
 * Builds a training ground where allies arrive to hit hanging sandbags. Build makes the battle and
 * the bags first, because Practice needs both; its OnStart then enters the bags on the enemy team,
 * logs the damage of their hits and starts the routine that sends in the trainees.
 */
using System.Collections;
using Content.Templates;

namespace Content.Scenes.Trials;

/// <summary>Sandbags in a street, and policemen who have come to train.</summary>
static class PracticeScene
{
    const float Middle = 20;

    public static void Build()
    {
        StreetParts.Street(new("sunset", 12, 2 * Middle, "-car"));
        var battle = ArenaParts.Battle();
        TestingSandbag[] bags = [Sandbag.Hang(Middle + 2, 2), Sandbag.Hang(Middle + 4.5f, 3.6f)];
        Make("Practice", With<Practice>(p => (p.Battle, p.Bags, p.Middle) = (battle, bags, Middle)));
        StreetParts.CameraAt(Middle);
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
            // They all enter at the same spot, x 15 for a Middle of 20 and 7 metres short of the
            // first bag, so the second between them spaces them out.
            Battle!.CreateMinion(kind, Battle.teamAlly, new(Middle - 5, KQShell.Hip, 2.5f));
            yield return new WaitSeconds(1);
        }
    }
}
