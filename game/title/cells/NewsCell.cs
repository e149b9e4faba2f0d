/*
 * Holds the widgets and sprites of one inbox entry and chooses its frame by the type of news.
 */
namespace Halvemont.MobileGameBrivor.Maintitle2.PrefabLinker;

/// <summary>A piece of news in the inbox.</summary>
public class NewsCell : KQMaintitleCell
{
    [SceneSet] public Image? FrameBackground;
    [SceneSet] public SceneObject? New;
    [SceneSet] public Sprite? Cash, PackOfThings, SystemGear;
    [SceneSet] public Sprite? FrameGold, FrameBlue, FrameGreen, FrameGray;

    public Image? Icon => Image;

    /// <summary>
    /// A type without an arm of its own gets the green frame, so new types need no change here to
    /// be shown.
    /// </summary>
    public Sprite? GetFrameByNewsType(KQBackendNews.Type type) => type switch
    {
        KQBackendNews.Type.FriendshipCoin or KQBackendNews.Type.Coupon => FrameGold,
        KQBackendNews.Type.DailyMission => FrameBlue,
        _ => FrameGreen,
    };
}
