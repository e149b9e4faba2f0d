/*
 * Prepares settings, content, calendar and luck counter before each test, and gives short ways to
 * the title, its question box and both answers. Open loads the scene at once, so a test that needs
 * flags set beforehand opens it by itself.
 */
using Halvemont.MobileGameBrivor.Maintitle2;
using Tests.Engine;

namespace Tests.Title;

/// <summary>The title as a developer opens it: signed in, with a hero in the middle of his career.</summary>
public abstract class TitleTest : WorldTest
{
    protected DateTime Now = new(2026, 3, 1, 12, 0, 0);

    protected TitleTest()
    {
        Settings.Open(null);
        Content.Catalogue.Register();
        // The lambda reads Now at each call, so assigning the field moves the calendar.
        Clock.SetCalendar(() => Now);
        _ = Hub.Backend;
        Hub.LuckCounterStartTime = Now;
        Hub.SaveLuckTime();
    }

    protected static Brivor Hub => Brivor.Instance;
    protected static KQBackendDataUserMe Me => Hub.UserData;
    protected static Manager Title => World.FindFirst<Manager>()!;

    protected static Manager Open()
    {
        Scenes.Open("MainTitleUI");
        Ticks(2);
        return Title;
    }

    protected static string Asked => Hub.BoxText;
    protected static void Confirm() => Hub.CoverUi.PostiveButton!.Clicked.Raise();
    protected static void Dismiss() => Hub.CoverUi.NegativeButton!.Clicked.Raise();
}
