/// <summary>How a text over the fight moves: it rises while it is read, stands, fades, and is empty until it is shown again.</summary>
public abstract class FloatingText : Component
{
    /// <summary>Shares of opacity lost in a second, and what the shadow has of the front's.</summary>
    const float ALPHA_FADEOUT_RATE = 3, ShadowShare = .5f, Invisible = .01f;
    const float INIT_SCALE = .5f, SCALING_RATE = 10;

    /// <summary>Factor on all speeds.</summary>
    [SceneSet] public float Speed = 1;

    float textSpeed, alpha, timer, curScale, finalScale;
    bool bUpdate, holding, bInit;
    WorldText? myTextmeshFront, myTextmeshBack;
    Colour oriFrontColor, oriBackColor;

    /// <summary>Metres a second.</summary>
    protected abstract float TEXT_UP_SPD { get; }

    /// <summary>Seconds.</summary>
    protected abstract float ALPHA_HOLDON_TIME { get; }

    /// <summary>Shares of opacity gained in a second; 0: there at once.</summary>
    protected virtual float ALPHA_FADEIN_RATE => 0;

    /// <summary>What it grows to, as a factor on its first size; 0: it keeps its size.</summary>
    protected virtual float FINAL_SCALE_RATE => 0;

    protected override void OnEnabled()
    {
        if (myTextmeshFront == null)
        {
            var texts = Object.AllBelow<WorldText>();
            (myTextmeshFront, myTextmeshBack) = (texts.ElementAtOrDefault(0), texts.ElementAtOrDefault(1));
            (oriFrontColor, oriBackColor) = (myTextmeshFront?.Colour ?? default, myTextmeshBack?.Colour ?? default);
        }
        myTextmeshFront?.Colour = oriFrontColor;
        myTextmeshBack?.Colour = oriBackColor;
        (textSpeed, alpha, timer) = (TEXT_UP_SPD, 1, 0);
        bUpdate = holding = bInit = true;
        if (FINAL_SCALE_RATE > 0) Transform.LocalScale = Geometry.Divide(new(INIT_SCALE), Transform.Parent?.Scale ?? new(1));
    }

    protected override void OnUpdate()
    {
        if (!bUpdate) return;
        var seconds = Clock.Delta * Speed;
        if (holding) Hold(seconds);
        else Fade(seconds);
        Transform.Position += new Vector3(0, textSpeed * seconds, 0);
    }

    void Hold(float seconds)
    {
        if (bInit)
        {
            bInit = false;
            if (ALPHA_FADEIN_RATE > 0) alpha = 0;
            curScale = Transform.LocalScale.X;
            finalScale = curScale * FINAL_SCALE_RATE;
        }
        timer += seconds;
        if (ALPHA_FADEIN_RATE > 0)
        {
            alpha += seconds * ALPHA_FADEIN_RATE;
            Show(alpha);
        }
        if (FINAL_SCALE_RATE > 0)
        {
            curScale = Geometry.Lerp(curScale, finalScale, seconds * SCALING_RATE);
            Transform.LocalScale = new(curScale);
        }
        if (timer < ALPHA_HOLDON_TIME) return;
        (holding, textSpeed) = (false, 0);
        if (ALPHA_FADEIN_RATE > 0) Show(1);
    }

    void Fade(float seconds)
    {
        alpha -= seconds * ALPHA_FADEOUT_RATE;
        Show(alpha);
        if (alpha > Invisible) return;
        myTextmeshFront?.Text = "";
        myTextmeshBack?.Text = "";
        (alpha, bUpdate) = (0, false);
    }

    void Show(float opacity)
    {
        opacity = Math.Clamp(opacity, 0, 1);
        myTextmeshFront?.Colour = myTextmeshFront.Colour.With(opacity);
        myTextmeshBack?.Colour = myTextmeshBack.Colour.With(opacity * ShadowShare);
    }
}

public class _KQFTextMovement : FloatingText
{
    protected override float TEXT_UP_SPD => 1.9f;
    protected override float ALPHA_HOLDON_TIME => .7f;
    protected override float ALPHA_FADEIN_RATE => 1.8f;
}

/// <summary>Jumps to twice its size.</summary>
public class _KQCriFTextMovement : FloatingText
{
    protected override float TEXT_UP_SPD => 1.9f;
    protected override float ALPHA_HOLDON_TIME => .6f;
    protected override float FINAL_SCALE_RATE => 2;

    protected override void OnEnabled()
    {
        Speed = 1;
        base.OnEnabled();
    }
}

public class _KQMissFTextMovement : FloatingText
{
    protected override float TEXT_UP_SPD => 2.5f;
    protected override float ALPHA_HOLDON_TIME => .8f;
    protected override float FINAL_SCALE_RATE => 1;
}
