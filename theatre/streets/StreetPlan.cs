namespace Theatre.Streets;

/// <summary>
/// Which street a scene wants. The same plan gives the same street, for the game as for the window.
/// </summary>
/// <param name="District">One of <see cref="Streets.District.Names"/>, as "sunset".</param>
/// <param name="Length">In metres. Houses begin before 0 and end after it.</param>
/// <param name="Wishes">
/// What must stand there or must not: "name[=text][*count][@x[,z]]" or "-name", as "barrier@62", "stall*4", "-car", "-power", "gap@40",
/// "shop=社畜便當|加班送滷蛋|bowl@30". Things with a z below 6 stand in the way of those who walk.
/// </param>
public sealed record StreetPlan(string District, int Seed, float Length, params string[] Wishes)
{
    StreetLayout? layout;

    /// <summary>Where everything stands. Computed at the first look, in well under a millisecond for each ten houses.</summary>
    public StreetLayout Layout => layout ??= new(this);

    /// <summary>Names the street's pictures in a store.</summary>
    public string Key => FormattableString.Invariant($"{District} {Seed} {Length} {string.Join(' ', Wishes)}");

    public bool Equals(StreetPlan? other) => other?.Key == Key;
    public override int GetHashCode() => Key.GetHashCode();
}
