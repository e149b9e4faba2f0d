/*
 * Colours the lines of the luck tip by the player's state and counts down to the next refill; the
 * colours change only when Refresh is called, the countdown runs every frame.
 */
namespace Halvemont.MobileGameBrivor.Maintitle2.PrefabLinker;

/// <summary>The tip of the luck meter: when luck comes back, and what it does meanwhile.</summary>
public class LuckTip : Tip
{
    /// <summary>A line with its number.</summary>
    [SceneSet]
    public sealed class EffectValue
    {
        [SceneSet] public Label? Key, Value;

        public void ApplyColor(Colour colour)
        {
            Key?.Colour = colour;
            Value?.Colour = colour;
        }
    }

    const int BlinkAfter = 500;                                     // milliseconds of each second

    [SceneSet] public Image? Icon;
    [SceneSet] public Label? RecoverTimeCountDownMinute, RecoverTimeCountDownSeconds;
    [SceneSet] public SceneObject? EffectColon;
    [SceneSet] public Colour Disabled = new(.6f, .53f, .46f), RunningOut = new(.66f, .05f, .1f), Active = new(.04f, .28f, .1f);
    [SceneSet] public EffectValue RecoverTime = new(), BoostRecoverTime = new(), NoEffect = new(), NormalEffect = new(), BoostEffect = new();

    public void Refresh()
    {
        var (boosted, lucky) = (Me.EnvergyBoostDays >= 1, Me.Luck >= 1);
        Icon?.Colour = lucky ? Active : Disabled;
        RecoverTime.ApplyColor(boosted ? Disabled : Active);
        BoostRecoverTime.ApplyColor(boosted ? Active : Disabled);
        NoEffect.ApplyColor(lucky ? Disabled : RunningOut);
        NormalEffect.ApplyColor(lucky && !boosted ? Active : Disabled);
        BoostEffect.ApplyColor(lucky && boosted ? Active : Disabled);
        Show(NormalEffect.Value, Hub.DifficultyLuckInPercent);
        // The boosted effect is a fraction and is shown in percent, so .5 reads 50; the
        // difficulty's number above is used as it is.
        Show(BoostEffect.Value, Hub.BoostedEffect * 100);
    }

    protected override void OnUpdate()
    {
        var left = Hub.LuckCounterStartTime.AddMinutes(Hub.LuckRefillDurationInMinutes) - Clock.Now;
        // Minutes and Seconds are the parts of the time span, not totals: 125.7 seconds left give
        // 2 and 5. A negative seconds part means the moment has passed, and both labels get -1.
        Show(RecoverTimeCountDownMinute, left.Seconds < 0 ? -1 : left.Minutes);
        Show(RecoverTimeCountDownSeconds, left.Seconds < 0 ? -1 : left.Seconds);
        // The colon shows in the first half of each second left: with 3.8 seconds to go it is on,
        // with 3.2 it is off.
        if (left.Seconds >= 0) EffectColon?.SetActive(left.Milliseconds > BlinkAfter);
    }

    static void Show(Label? text, float number)
    {
        text?.Text = MIVOL.Utility.IntToStringNonAllocUnder1000(number);
    }
}
