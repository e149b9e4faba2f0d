/// <summary>Shows a view in another shader for a moment. A flash that begins during a flash keeps what the first one found.</summary>
public class MivolFXRendererShader : Component
{
    [SceneSet] public View? rdr;
    [SceneSet] public Shader shader = Shader.Flash;

    /// <summary>Seconds.</summary>
    [SceneSet] public float duration = .1f;
    Shader? remembered;

    public virtual void start()
    {
        if (rdr.IsGone()) return;
        CancelCalls();
        remembered ??= rdr.Paint.Shader;
        rdr.Paint.Shader = shader;
        CallLater(nameof(end), duration);
    }

    public virtual void end()
    {
        if (rdr.IsGone() || remembered is not { } before) return;
        rdr.Paint.Shader = before;
        remembered = null;
        Enabled = false;
    }

    protected override void OnDisabled() => CancelCalls();
}

/// <summary>The same for a figure, which stands still while it flashes.</summary>
public class MivolFXRendererShaderSkeleton : MivolFXRendererShader
{
    [SceneSet] Skeleton? _skeletonAnimation;

    public Skeleton? skeletonAnimation
    {
        get => _skeletonAnimation;
        set
        {
            _skeletonAnimation = value;
            rdr = value?.Get<SkeletonView>();
        }
    }

    public override void start()
    {
        if (_skeletonAnimation.IsAlive()) _skeletonAnimation.Enabled = false;
        base.start();
    }

    public override void end()
    {
        base.end();
        Enabled = false;
        if (_skeletonAnimation.IsAlive()) _skeletonAnimation.Enabled = true;
    }

    public void reset() => end();
}
