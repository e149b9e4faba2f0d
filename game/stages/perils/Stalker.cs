/// <summary>
/// Somebody follows the hero and comes nearer while he looks the other way. Looked at he stands still in the middle of a step.
/// Who looks long enough, or walks up to him, finds nobody there.
/// </summary>
public class Stalker : Peril
{
    /// <summary>Metres: behind the hero where he comes out, from where he strikes, from where he is a danger, and how far a blow reaches.</summary>
    const float Appears = 6.5f, Strikes = 1.3f, Near = 3, Reach = 1.9f;

    /// <summary>Metres a second, and the pace of his steps while he creeps.</summary>
    const float Creeps = 1.9f, Pace = .5f;

    /// <summary>Seconds: that he can bear a look, that he follows, from the sign that he is near to his blow, and that it takes to land and to end.</summary>
    const float Bears = 2, Follows = 16, Lurks = .6f, Lands = .35f, Ends = .5f;

    [SceneSet(Needed = true)] public Skeleton? Figure;

    Vector3 Feet
    {
        get => Figure!.Transform.Position + Vector3.UnitY * Skeleton.FootLine;
        set => Figure!.Transform.Position = value - Vector3.UnitY * Skeleton.FootLine;
    }

    protected override IEnumerator Come(KQShellHero hero)
    {
        Feet = Ground.Nearest(hero.PositionFeet - Vector3.UnitX * (hero.faceInFloat * Appears));
        Figure!.Object.SetActive(true);
        Figure.Set(0, "whole_Walk", true);
        KQAudio.Play3D(Feet, "monsterBreath", 1);
        var (seen, near) = (0f, 0f);
        for (var followed = 0f; followed < Follows && seen < Bears && Walks(hero); followed += Clock.Delta)
        {
            var way = (hero.PositionFeet - Feet) with { Y = 0 };
            // Who reloads can't turn round: a step towards him is as good as a look.
            var looksBack = hero.FaceRight == way.X < 0 || hero.state is KQShellHero.KQStateHeroReload && hero.velocity.X * way.X < 0;
            Figure.TimeScale = looksBack ? 0 : Pace;
            Figure.FlipX = way.X < 0;
            if (looksBack)
            {
                seen = way.Length() < Near ? Bears : seen + Clock.Delta;
                yield return null;
                continue;
            }
            seen = 0;
            if (way.Length() >= Near) near = 0;
            else
            {
                if (near == 0)
                {
                    KQPool.spawnFx(KQShell.fxDangerWarning, Feet + Vector3.UnitY);
                    KQAudio.Play3D(Feet, "monsterBreath", 1);
                }
                near += Clock.Delta;
            }
            // Who is left far behind runs.
            if (way.Length() >= Strikes) Feet += Vector3.Normalize(way) * (Creeps * MathF.Max(1, way.Length() / Appears) * Clock.Delta);
            else if (near > Lurks)
            {
                yield return StartRoutine(Stab());
                break;
            }
            yield return null;
        }
        KQPool.spawnFx("FxFlashPuffOut", Feet);
        KQAudio.Play3D(Feet, "shadowFlashOut", 1);
        Figure.Object.SetActive(false);
    }

    static bool Walks(KQShellHero hero) => InPlay && !hero.Dead;

    IEnumerator Stab()
    {
        Figure!.TimeScale = 1;
        Figure.Set(0, "whole_Melee1", false);
        KQAudio.Play3D(Feet, "shadowAttack", 1);
        yield return new WaitSeconds(Lands);
        var place = Feet;
        Strike(place, unit => unit is KQShellHero && Within(place, unit, Reach), KQMControl.Type.hurt);
        yield return new WaitSeconds(Ends);
    }
}
