public abstract partial class KQShell
{
    static readonly Colour HitGrey = new(.5f, .5f, .5f);
    IEnumerator? _hitTimeEffect;

    /// <summary>The figure stands still for a moment and shines: a blow that was felt. The newest one counts.</summary>
    public void Shock(float duration) => Shock(duration, HitGrey);
    public void Shock(float duration, Colour color) =>
        MivolAlarm.Replace(ref _hitTimeEffect, KQStateMelee.HitTimeEffect(skeletonAnimation, duration, color));

    public partial class KQStateMelee
    {
        public static IEnumerator HitTimeEffect(Skeleton sk, float duration) => HitTimeEffect(sk, duration, HitGrey);

        public static IEnumerator HitTimeEffect(Skeleton sk, float duration, Colour color)
        {
            yield return WaitFrameEnd.Instance;
            // Who still shines when he is hit again goes on as he does.
            if (sk.Get<SkeletonView>() is { } view && (sk.Enabled || view.Paint.Shader != Shader.Flash || color != HitGrey))
            {
                view.Paint.Shader = Shader.Flash;
                view.Paint.Glow = Glare.Bearable(color, sk);
            }
            sk.Enabled = false;
            yield return new WaitSeconds(duration);
            sk.Enabled = true;
        }
    }
}
