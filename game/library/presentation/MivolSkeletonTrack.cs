/// <summary>Plays clips one after another on one track of a figure; the last one repeats.</summary>
public class MivolSkeletonTrack
{
    public Skeleton? skeletonAnimation;
    public int layer;
    public bool loopAtEnd = true;
    public string[] animations = [];

    /// <summary>What the figure cannot do is left out. The first clip comes back.</summary>
    public ITrackEntry? apply(params string[] names)
    {
        animations = names;
        if (skeletonAnimation is not { Destroyed: false } figure) return null;
        figure.Clear(layer);
        ITrackEntry? first = null;
        var known = Array.FindAll(names, name => name != "" && figure.Find(name) != null);
        for (var i = 0; i < known.Length; i++)
        {
            var loop = loopAtEnd && i == known.Length - 1;
            if (i == 0) first = figure.Set(layer, known[i], loop);
            else figure.Queue(layer, known[i], loop);
        }
        return first;
    }

    public void stop() => skeletonAnimation.OrNull()?.Clear(layer);
}
