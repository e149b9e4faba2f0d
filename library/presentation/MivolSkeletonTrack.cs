/// <summary>Plays clips one after another on one track of a figure; the last one repeats.</summary>
public class MivolSkeletonTrack
{
    public Skeleton? skeletonAnimation;
    public int layer;
    public bool loopAtEnd = true;
    public string[] animations = [];
    public Clip?[] queue = [];

    /// <summary>What the figure cannot do is left out.</summary>
    public virtual void setup()
    {
        if (skeletonAnimation is { Destroyed: false, Valid: true } figure) queue = [.. animations.Select(figure.Find).OfType<Clip>()];
    }

    /// <summary>Plays again what was played last.</summary>
    public Entry? apply() => apply(queue, loopAtEnd);

    /// <summary>The first clip comes back.</summary>
    public Entry? apply(params string[] names)
    {
        animations = names;
        setup();
        return apply(queue, loopAtEnd);
    }

    public Entry? apply(Clip?[] queue) => apply(this.queue = queue, loopAtEnd);

    /// <summary>Everything that the track played before is gone. A gap at the end means that nothing repeats.</summary>
    public Entry? apply(Clip?[] queue, bool isLooped)
    {
        if (skeletonAnimation is not { Destroyed: false, Valid: true } figure) return null;
        animations = [.. queue.OfType<Clip>().Select(clip => clip.Name)];
        return Play(figure, layer, queue, isLooped);
    }

    public void play()
    {
        setup();
        apply(queue, loopAtEnd);
    }

    public void stop() => skeletonAnimation.OrNull()?.Clear(layer);

    internal static Entry? Play(Skeleton figure, int layer, Clip?[] queue, bool isLooped)
    {
        figure.Clear(layer);
        Entry? first = null;
        for (var i = 0; i < queue.Length; i++)
        {
            if (queue[i] is not { } clip) continue;
            var loop = isLooped && i == queue.Length - 1;
            if (i == 0) first = figure.Set(layer, clip.Name, loop);
            else figure.Queue(layer, clip.Name, loop);
        }
        return first;
    }
}

/// <summary>Several tracks that a scene sets. They play each time the component is enabled.</summary>
public class MivolSkeletonTrack_ : Component
{
    [SceneSet]
    public sealed class Track
    {
        public string name = "";
        public bool active = true, loopAtEnd = true;
        public string[] animations = [];

        internal void Play(Skeleton figure, int layer)
        {
            if (!active) return;
            foreach (var missing in animations.Where(clip => figure.Find(clip) == null)) Log.Info(missing + "不存在");
            MivolSkeletonTrack.Play(figure, layer, [.. animations.Select(figure.Find).OfType<Clip>()], loopAtEnd);
        }
    }

    [SceneSet(Needed = true)] public Skeleton? skeletonAnimation;
    [SceneSet] public Track[] tracks = [];

    protected override void OnEnabled()
    {
        setup();
        apply();
    }

    public virtual void setup()
    {
        for (var i = 0; i < tracks.Length; i++) tracks[i].name = "Track:" + i;
    }

    public void apply()
    {
        if (skeletonAnimation is not { Valid: true } figure) return;
        figure.Clear();
        for (var i = 0; i < tracks.Length; i++) tracks[i].Play(figure, i);
    }
}
