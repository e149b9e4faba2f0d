using System.Collections;

namespace Content.Scenes.Trials;

/// <summary>Lets a thousand units live and die, then another thousand, and counts what they leave behind.</summary>
sealed class ArenaLives : Component
{
    const int Lives = 1000, AtATime = 20;

    /// <summary>Seconds: of a life, and until the last effect is over.</summary>
    const float Life = .3f, Rest = 40;

    [SceneSet(Needed = true)] public KQBattleManager? Battle;
    [SceneSet] public Minion[] Kinds = [];

    protected override void OnStart() => StartRoutine(Cycle());

    IEnumerator Cycle()
    {
        for (var thousand = 1; ; thousand++)
        {
            for (var born = 0; born < Lives; born += AtATime)
            {
                var units = Enumerable.Range(born, AtATime).Select(i => Enter(i, Battle!.teams[i % 2])).ToList();
                yield return new WaitSeconds(Life);
                // One in three is beaten, one is torn apart, one just leaves.
                for (var i = 0; i < units.Count; i++)
                {
                    if (i % 3 < 2) units[i].Hurt(new KQOffensive { attack = new KQMAttack { damage = units[i].healthMax * (1 + 2 * (i % 3)) },
                        position = units[i].Position });
                    units[i].despawn();
                }
            }
            yield return new WaitSeconds(Rest);
            EventLog.Write($"{thousand * Lives} lives: {World.Roots.Sum(root => root.AllBelow<Transform>().Count)} objects, {Battle!.teams.Sum(team => team.Count)} members");
        }
    }

    KQShell Enter(int number, KQTeam team) =>
        (KQShell)Battle!.CreateMinion(Kinds[number / 2 % Kinds.Length], team,
            Transform.Position + new Vector3(number % AtATime - AtATime / 2, KQShell.Hip, 3))!;
}
