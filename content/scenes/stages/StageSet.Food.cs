namespace Content.Scenes.Stages;

/// <summary>What lies in a street to eat and to load: for everybody, for who has lost here, and what a script serves.</summary>
public sealed partial class StageSet
{
    /// <summary>Metres between cakes for who has lost: across the street from its middle, along it, and by which each lies beside its place.</summary>
    static readonly float[] offeringLanes = [-1.2f, 0, 1.2f];
    const float OfferingsApart = 1.6f, OfferingsAstray = .45f;

    /// <summary>Columns for each defeat, from the third one on for each of them, and how many of the last defeats count.</summary>
    const int ColumnsEachTime = 5, ColumnsInNeed = 8, InNeed = 3, MostOfferings = 5;

    /// <summary>Something to eat and something to shoot, hidden until the script shows it.</summary>
    public SceneObject Supply(string name, float x)
    {
        var supply = Make(name, At(x, 0, Middle));
        foreach (var (what, aside) in ((string, float)[])[("Misc/BattleSupplyHp[dropItem]", -.7f), ("Misc/AmmoPack Clip[dropItem]", .7f)])
            Resources.Load<SceneObject>(what)!.Copy(new Vector3(x + aside, .3f, Middle), Quaternion.Identity, supply);
        supply.SetActive(false);
        return supply;
    }

    /// <summary>The same, for everybody from the beginning.</summary>
    public void Meal(float x) => Supply($"Meal {x}", x).SetActive(true);

    /// <summary>
    /// Who has lost here finds cakes wherever he fell: somebody has thought of him. Without them some heroes would lose some
    /// missions again and again.
    /// </summary>
    public void Offerings()
    {
        if (Brivor.Instance.LastDefeat is not { } defeat) return;
        var offerings = Make("Offerings");
        var columns = (int)(plan.Length / OfferingsApart);
        var many = defeat.Falls.Length < InNeed ? ColumnsEachTime : ColumnsInNeed;
        HashSet<int> laid = [];
        foreach (var fall in defeat.Falls.TakeLast(MostOfferings))
        {
            // Around the place and what lies there already, as far as he could go; what finds no room there lies on the way to it.
            var nearest = Enumerable.Range(1, columns - 1).Where(column => column * OfferingsApart < fall.Right)
                .OrderBy(column => MathF.Max(0, fall.Left - column * OfferingsApart)).ThenBy(column => MathF.Abs(column * OfferingsApart - fall.Place));
            foreach (var column in nearest.Where(laid.Add).Take(many)) Offer(column, offerings);
        }
    }

    static void Offer(int column, SceneObject offerings)
    {
        foreach (var lane in offeringLanes)
        {
            // Somebody put them down one by one: in rows they would look like graves.
            var astray = new Vector2(MathF.Sin(column * 2.2f + lane * 3), MathF.Sin(column * 1.3f + lane * 2) / 2) * OfferingsAstray;
            var place = new Vector3(OfferingsApart * column + astray.X, .3f, Middle + lane + astray.Y);
            Resources.Load<SceneObject>("Misc/BattleSupplyHp[dropItem]")!.Copy(place, Quaternion.Identity, offerings).Get<KQItemDropHealth>()!.ForHimself = true;
        }
    }

    /// <summary>Food in a row, hidden until a script serves it.</summary>
    public static SceneObject Dish(string name, params string[] food)
    {
        var dish = Make(name);
        for (var i = 0; i < food.Length; i++)
            Resources.Load<SceneObject>($"Misc/{food[i]}[dropItem]")!.Copy(new Vector3(.7f * (i - (food.Length - 1) / 2f), .3f, 0), Quaternion.Identity, dish);
        dish.SetActive(false);
        return dish;
    }
}
