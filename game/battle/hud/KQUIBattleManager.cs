/*
 * Turns page names into what the player sees: pageIsolate shows the page or the black, and decides
 * whether the stick stays on. The arrows, the red screen and the new item end by delayed calls,
 * and a repeat cancels the pending one first. Defeat comes in two steps: pageIsolate shows the
 * page closed to the pointer, and OpenDefeat opens it. A paid revive begins in onCoinRevive, which
 * takes the gems, leaves the corpse and hides the page; ReviveAll then raises the team a moment
 * later, if the battle is still in control mode.
 */
using Halvemont.MobileGameBrivor;

public static partial class KQBattle
{
    /// <summary>Switches the pages of the battle's interface, and shows what comes and goes above them.</summary>
    public class KQUIBattleManager : Component
    {
        /// <summary>Seconds.</summary>
        const float BloodStays = 2, NewItemStays = 3, ArrowStays = 5, UntilRevived = .2f;

        /// <summary>A revive costs gems by what the hero carries.</summary>
        const int LeastPrice = 2, MostPrice = 240, WeightForGem = 50;
        const float RadiusOfRevive = 4;
        const string Price = "以{0}金幣接關", HeroFell = "你倒下了！", FriendFell = "保護失敗！";

        [SceneSet] public KQBattleManager? _battleManager;
        [SceneSet] public KQImplosionInput? inputManager;
        [SceneSet] public KQBattleUISlots? uiSlots;
        [SceneSet] public SceneObject? _stateTransitBlack, _gogogoRight, _gogogoLeft, _warning, _newItem, _pageResult;
        [SceneSet] public Animator? _bloodScreen, _loading;
        [SceneSet] public Transform? cellWeaponGroup;
        [SceneSet] public Transform? _stateVictory, _stateControl, _stateFaint, _stateDefeat, _stateOption;
        [SceneSet] public Label? _gemsRevive, RevivePrice, Fallen;
        [SceneSet] public Button? revive;

        public IKQPlayer? player { get; set; }
        public IKQInput? input => inputManager;
        public KQBattleUISlots? slots => uiSlots;
        /// <summary>
        /// Read from the page itself, not from a flag: it is true while the page's object is
        /// active, even before OpenDefeat lets it be answered. A missing or destroyed page counts
        /// as no defeat.
        /// </summary>
        public bool Deafeated => _stateDefeat is { Destroyed: false, Object.Active: true };

        protected override void OnCreated()
        {
            if (revive != null) MIVOL.Utility.ResetOnClick(revive, onCoinRevive);
        }

        static void Show(SceneObject? what, bool yes) => what?.SetActive(yes);

        /// <summary>
        /// A page that the scene lacks is skipped, and what was shown before stays.
        /// </summary>
        static void ShowAlone(Transform? page)
        {
            if (page != null) MivolFSM.transit(page);
        }

        /// <summary>Only "control" gives the player the stick again.</summary>
        public void pageIsolate(string? pageName)
        {
            // The black goes by over whatever is shown, and leaves the stick to who has it.
            if (pageName != "transitBlack") inputManager?.Enabled = false;
            // Runs for each name, the unknown ones too, so that the gems are up to date whichever
            // page follows.
            refreshDefeat();
            switch (pageName)
            {
                case "option": OptionButton(); break;
                case "defeat":
                    // Closed before it is shown, so that a tap meant for the fight doesn't answer
                    // the page; OpenDefeat opens it later.
                    UseDefeat(open: false, standsStill: false);
                    ShowAlone(_stateDefeat);
                    // A hero who still lives means that somebody he guarded has fallen. Without a
                    // manager or a hero the text speaks of his own fall.
                    Fallen?.Text = _battleManager?.MyHero is { Dead: false } ? FriendFell : HeroFell;
                    RevivePrice?.Text = string.Format(Price, revivePrice);
                    break;
                case "victory": ShowAlone(_stateVictory); break;
                case "transitBlack":
                    // Black that is asked for again stays black: the street would flash in between.
                    if (_stateTransitBlack is { Active: true } black && black.Get<Animator>() is { Playing: true } blink)
                    {
                        blink.Play("stays");
                        break;
                    }
                    // Off and on again, so that black which is still active but no longer plays
                    // starts anew; setting an active object active would change nothing.
                    Show(_stateTransitBlack, false);
                    Show(_stateTransitBlack, true);
                    break;
                case "faint": ShowAlone(_stateFaint); break;
                case "control":
                    // Takes back the Pending that OptionButton sets. The other pages don't touch
                    // the state here, so a battle paused by the options goes on through this page.
                    Hub.networkManager.battleManager.State = State.Active;
                    inputManager?.Enabled = true;
                    ShowAlone(_stateControl);
                    break;
                // An unknown name or null changes no page, but the stick is already off by now and
                // stays off until "control".
                default: Log.Info("pageIsolate " + pageName); break;
            }
        }

        public void OptionButton()
        {
            // Called directly, this leaves the stick as it is; only the way through pageIsolate
            // switches it off.
            ShowAlone(_stateOption);
            Hub.networkManager.battleManager.State = State.Pending;
        }

        public void result() => Show(_pageResult, true);

        // What comes and goes

        public void gogogo(bool right)
        {
            KQAudio.Play2D(KQAudio.Group.battleUiGogogo);
            if (_gogogoRight == null) return;
            // Also drops the hide that is still pending. With an arrow at 0 s and another at 3 s,
            // the first one's call at 5 s would otherwise take the second away after 2 s instead
            // of 5.
            HideArrows();
            gogogoExcute(right ? _gogogoRight : _gogogoLeft);
            CallLater(nameof(HideArrows), ArrowStays);
        }

        public void gogogoExcute(SceneObject? go)
        {
            if (go == null) return;
            go.SetActive(true);
            KQAudio.SpawnAudioSource(go.Transform.Position, KQAudio.Group.battleUiGogogo);
        }

        /// <summary>There is one way on: a new arrow takes the place of the last, and of its end.</summary>
        public void HideArrows()
        {
            CancelCalls(nameof(HideArrows));
            Show(_gogogoRight, false);
            Show(_gogogoLeft, false);
        }

        public void bloodScreen()
        {
            Show(_bloodScreen?.Object, true);
            CancelCalls(nameof(_bloodScreenEnd));
            CallLater(nameof(_bloodScreenEnd), BloodStays);
        }

        void _bloodScreenEnd() => Show(_bloodScreen?.Object, false);

        public void newItemGet(IKQMInventory data)
        {
            Show(_newItem, true);
            CancelCalls(nameof(_newItemGet));
            CallLater(nameof(_newItemGet), NewItemStays);
        }

        void _newItemGet() => Show(_newItem, false);
        public void warning() => Show(_warning, true);

        public void loadingFadout()
        {
            _loading?.Enabled = true;
        }

        /// <summary>
        /// Only the number of weapons counts: the group is hidden for none or one and shown from
        /// two on.
        /// </summary>
        public void setWeaponUI(IKQWeaponUI[] weapons) => Show(cellWeaponGroup?.Object, weapons.Length > 1);

        // Defeat

        public void refreshDefeat()
        {
            _gemsRevive?.Text = $"{Me.gems}";
        }

        /// <summary>
        /// Worked out anew at each reading from what the slots weigh at that moment. The price on
        /// the defeat page and the one taken in onCoinRevive are therefore two separate readings.
        /// </summary>
        public int revivePrice => PriceFor(Hub.CurrentHero.Slots.TotalWeight);
        /// <summary>
        /// The division drops the rest: weights from 0 to 49 cost 2, 120 costs 2 + 2 = 4, and from
        /// 11900 on (238 + 2) the price stays at 240.
        /// </summary>
        public static int PriceFor(int weight) => Math.Min(weight / WeightForGem + LeastPrice, MostPrice);

        /// <summary>Whatever the player can pay: he has decided, so the countdown stops.</summary>
        public void onCoinRevive()
        {
            if (_battleManager is not { Leaving: false } battle || battle.MyHero is not { } hero) return;
            battle.StopCountDown();
            // The price is read once, so that the sum compared with the gems is the sum taken.
            var (profile, price) = (Me, revivePrice);
            if (profile.gems < price)
            {
                Hub.PopMessegeTopAndFade(MaintitleManagerBase.TooFewGems);
                return;
            }
            profile.gems -= price;
            // Must come before ReviveAll, while the hero's figure is still that of a dead man. If
            // he lives and a friend has fallen, there is no body to leave.
            if (hero.Dead) LeaveCorpse(hero);
            CloseDefeat();
            MivolAlarm.Invoke(ReviveAll, UntilRevived);
            // Once more after the payment, since the label doesn't follow the gems by itself.
            refreshDefeat();
        }

        void ReviveAll()
        {
            // A story that has begun meanwhile has put him on his feet.
            if (_battleManager is not { InControlMode: true } battle || battle.MyHero is not { } hero) return;
            battle.ReviveAllMyTeammates();
            battle.ControlMode();
            battle.KillAllEnemiesNearHero(RadiusOfRevive);
            hero.state = hero.stateRevive;
            hero.state = hero.stateAppear;
        }

        /// <summary>Who comes back from the dead leaves a body for the rest of the battle.</summary>
        static void LeaveCorpse(KQShellHero hero)
        {
            var figure = hero.skeletonAnimation;
            var corpse = figure.Object.Copy();
            corpse.Name = "corpse";
            // Without a parent the body stays where he fell when the hero moves on, and its local
            // scale is its scale in the world, so the figure's values fit as they are.
            corpse.Transform.SetParent(null);
            (corpse.Transform.Position, corpse.Transform.LocalScale) = (figure.Transform.Position, figure.Transform.Scale);
            // A copy without a skeleton still stays as a body, only without the pose and the
            // colour set below.
            if (corpse.Get<Skeleton>() is not { } body) return;
            body.Rebuild();
            body.FlipX = figure.FlipX;
            // The motion is shown at its full length, which is its last moment, with the hero
            // lying. Only then is the skeleton switched off, so that the body keeps this pose.
            if (body.Find(hero.animationController.LyingName) is { } lying) body.Show(lying, lying.Length);
            body.Enabled = false;
            if (corpse.Get<SkeletonView>() is { } view) view.Colour = ofTheDead;
        }

        static readonly Colour ofTheDead = new(.62f, .6f, .72f);

        /// <summary>The page lies open: from now on it can be answered, by keys too.</summary>
        public void OpenDefeat(bool standsStill) => UseDefeat(open: true, standsStill);

        /// <summary>
        /// Sets both switches at once, so neither keeps a value from an earlier defeat. A page or a
        /// component that is missing is passed over.
        /// </summary>
        void UseDefeat(bool open, bool standsStill)
        {
            _stateDefeat?.Get<WidgetGroup>()?.CatchesPointer = open;
            _stateDefeat?.Get<StandsStill>()?.Enabled = standsStill;
        }

        public void CloseDefeat() => Show(_stateDefeat?.Object, false);
        public void toMainTitle() => _battleManager?.goToMaintitle();
        public void finishingReturn() => toMainTitle();
    }
}
