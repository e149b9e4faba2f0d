/*
 * Lets the player look at the heroes, pick a first one for free and unlock others for gems. Entry
 * starts from the current hero, and Selected then drives everything: the texts, the turning group,
 * the voice lines and the buttons. Whether the selectYourHero achievement is there decides what
 * Choose does: set up a new player, or just switch to a hero. The first choice and an unlocking
 * both create the hero through InitializeHero and record his unlock achievement.
 */
using static KQBackend.Achievement;

namespace Halvemont.MobileGameBrivor.Maintitle2;

public partial class Manager
{
    /// <summary>Whom the player plays. The first hero is free, the others cost gems.</summary>
    public class HeroSelection : StateData
    {
        public const int UnlockPrice = 60;
        static readonly KQMHero.Name[] all = [KQMHero.Name.Vizoro, KQMHero.Name.Rizade, KQMHero.Name.Vodi, KQMHero.Name.Videro];

        [SceneSet] public SceneObject? HerosGroup, Back, DialougeBubble;
        [SceneSet] public Transform? HerosRotateGroup, Group;
        [SceneSet] public KQMaintitleHeroIcon? HeroIcon;
        [SceneSet] public Label? HeroName, Description, TraitName, TraitDescription, Dialouge;
        [SceneSet] public Image? TraitIcon;
        [SceneSet] public PrefabLinker.CellSqureItem? PrefabCell;
        [SceneSet] public Button? Confirm, Unlock, TapSkeleton;

        public KQMHero.Name Selected;

        readonly Dictionary<KQMHero.Name, BattleVoice[]> voices = [];
        AudioSource? _audio;
        LifeHandle voice;
        IEnumerator? _rotatingFx;

        /// <summary>
        /// Stays false until the first choice is confirmed, and until then all heroes can be
        /// confirmed and none has to be bought.
        /// </summary>
        public bool firstHeroSelected => Me.Achievements.Contains(selectYourHero);

        /// <summary>
        /// StandardHero shares Vizoro's achievement. A name without a case throws, so a new hero
        /// needs one here before he can be selected, because Refresh asks for it once the first
        /// choice is made.
        /// </summary>
        public static KQBackend.Achievement GetUnlockAchievement(KQMHero.Name hero) => hero switch
        {
            KQMHero.Name.Rizade => PepperUnlocked,
            KQMHero.Name.Vizoro or KQMHero.Name.StandardHero => CherryUnlocked,
            KQMHero.Name.Vodi => VodiUnlocked,
            KQMHero.Name.Videro => VideroUnlocked,
            _ => throw new InvalidOperationException(hero.ToString()),
        };

        // Coming and going

        public override IEnumerator Entry()
        {
            DialougeBubble?.SetActive(false);
            // Set before the rotation and Refresh, which both read it.
            Selected = Hub.CurrentHero.Name;
            if (HerosRotateGroup != null)
            {
                HerosRotateGroup.LocalEuler = new(0, KQMaintitleHeroSelect.HeroEulerAngle(Selected), 0);       // else others pass by first
                // The effect gets a function and not the present value, so it follows Selected
                // when another hero is clicked later.
                MivolAlarm.Replace(ref _rotatingFx, KQMaintitleHeroSelect.FxUpdate(HerosRotateGroup, () => Selected));
            }
            HerosGroup?.SetActive(true);
            Enter();
            TapSkeleton.ResetOnClick(Talk);
            foreach (var hero in all) _ = Me.Heros[hero];           // asking brings an empty record
            Refresh();
            Confirm.ResetOnClick(Choose);
            // There is no way back until a first hero has been chosen.
            Back?.SetActive(firstHeroSelected);
            Unlock.ResetOnClick(AskToUnlock);
            yield break;
        }

        public override void Exit()
        {
            base.Exit();
            // The effect started in Entry is ended here, before its group is hidden.
            MivolAlarm.Cancel(_rotatingFx);
            HerosGroup?.SetActive(false);
            Manager.PageWorldMap.RefreshMission();
        }

        public void Refresh()
        {
            var hero = Me.Heros[Selected];
            HeroIcon?.apply(hero);
            var model = hero.GetModelData();
            HeroName?.Text = model?.name(Hub.language) ?? "";
            Description?.Text = model?.description(Hub.language) ?? "";
            TraitName?.Text = model?.trait?.name(Hub.language) ?? "";
            TraitDescription?.Text = model?.trait?.description(Hub.language) ?? "";
            TraitIcon?.Sprite = model?.trait?.icon;
            ShowHeroes();

            var available = !firstHeroSelected || Me.Achievements.Contains(GetUnlockAchievement(Selected));
            // Confirm and Unlock exclude each other: a hero can be either taken or bought.
            Confirm?.Object.SetActive(available);
            if (Unlock == null) return;
            Unlock.Object.SetActive(!available);
            // Exactly the price is enough. With 59 gems the button can still be seen but not
            // pressed.
            Unlock.Interactable = Me.gems >= UnlockPrice;
            // Hidden children are searched too, so the price is written even when the button has
            // just been switched off.
            if (Unlock.Object.GetBelow<Label>(includeInactive: true) is { } text) text.Text = $"以{UnlockPrice}G解鎖";
        }

        void ShowHeroes()
        {
            if (Group == null || PrefabCell == null) return;
            // Goes through the player's records rather than the fixed list. Entry has made sure
            // that each hero in that list has one, so locked heroes appear as well.
            MIVOL.Utility.UIContainerRefresh(Group, PrefabCell, Me.Heros, (hero, cell) =>
            {
                cell.Clear();
                cell.Image?.Sprite = hero.GetCostumeIcon();
                cell.Active?.SetActive(hero.Name == Selected);
                cell.Click = _ =>
                {
                    Selected = hero.Name;
                    Refresh();
                };
            });
        }

        /// <summary>The hero says something about himself; a new line cuts the old one short.</summary>
        void Talk()
        {
            // Lines are loaded at the first tap on a hero and kept by name; a hero without lines
            // is kept too, as an empty array, and isn't loaded again.
            if (!voices.TryGetValue(Selected, out var lines)) voices[Selected] = lines = [.. BattleVoice.Load(Selected.ToString())
                .Where(voice => voice.State == BattleVoiceState.Victory)];
            if (lines.Length == 0) return;
            var line = Chance.Looks.Pick(lines);
            Dialouge?.Text = line.Text ?? "";
            // The old source is stopped only while the handle still stands for it. The handle is
            // taken anew from each spawned source and is default if there is none.
            if (voice.IsSame) _audio!.Stop();
            _audio = KQAudio.SpawnAudioSource2D(true, line.Clip);
            voice = _audio?.Object.PresentLife ?? default;
            // Off and on again, so the bubble is activated afresh even if it was still showing the
            // previous line.
            DialougeBubble?.SetActive(false);
            DialougeBubble?.SetActive(true);
        }

        // The first hero goes straight into his first mission

        void Choose()
        {
            if (firstHeroSelected)
            {
                // Only the main hero changes. No new record is made, so this hero keeps his level
                // and equipment.
                Me.HeroMain = Selected;
                Manager.Fire(PageTrigger.Positive);
                return;
            }
            // Nothing is changed before the player confirms; all the steps of the first choice are
            // in this callback.
            Hub.PopMessegeFillForGood($"確認選擇{Selected}作為你的初始特工？\r\n其餘角色均需透過購買方式進行解鎖。", () =>
            {
                Me.HeroMain = Selected;
                InitializeHero();
                // The first achievement ends the free choice, the second marks this hero as owned.
                // Without the second, Refresh would offer him for sale straight away.
                Me.Achievements.DistinctlyAdd(selectYourHero);
                Me.Achievements.DistinctlyAdd(GetUnlockAchievement(Selected));
                Hub.StageId = Stage.story0001;
                Me.Inventory.Add(new KQBackendDataItem(ItemId.slave_PoliceDidaDaZez_baton_1));
                Hub.PopMessegeClear();
                Manager.deployForUI();
            });
        }

        void AskToUnlock() => Hub.PopMessegeFillForGood($"確認以{UnlockPrice}金幣解鎖{Selected}？", () =>
        {
            InitializeHero();
            Me.gems -= UnlockPrice;
            Me.Achievements.DistinctlyAdd(GetUnlockAchievement(Selected));
            Hub.PopMessegeFillHoldOn();
            Manager.RefreshGoldDisplay();
            // Saving answers later, and Selected may be another hero by then; the copy keeps the
            // right name in the message.
            var name = Selected;
            // The gems, the record and the achievement are already changed in memory at this
            // point. The success message, the sound and the redrawing wait for the callback.
            Hub.Backend.SaveUserData(() =>
            {
                Hub.PopMessegeFillConfirm($"成功解鎖{name}！");
                KQAudio.Play2D(KQAudio.Group.uiLevelUp);
                Refresh();
            });
        });

        /// <summary>A fresh record with the hero's own weapon and something to eat.</summary>
        public KQBackendDataHero InitializeHero()
        {
            // Works only for a hero whose model is found and has a default weapon; otherwise this
            // throws before anything is added.
            var weapon = new KQBackendDataItem(Hub.Model.heros.find(Selected)!.defaultWeapon!.id);
            var food = new KQBackendDataItem(ItemId.icon_Food_Meron_Reward_1);
            Me.Inventory.AddRange(weapon, food);
            var hero = new KQBackendDataHero { Name = Selected };
            // The slots hold ids, not items, which is why both items are put into the inventory as
            // well.
            hero.Slots[KQBackendHeroSlot.Name.weaponMajor].ItemObjectId = weapon.ObjectId;
            hero.Slots[KQBackendHeroSlot.Name.weaponMinor].ItemObjectId = food.ObjectId;
            // Entry has already brought an empty record under this name, so it is removed before
            // the new one is added. Whatever the old record held is lost, so this must not be
            // called for a hero in use.
            Me.Heros.Remove(Selected);
            Me.Heros.Add(hero);
            return hero;
        }
    }
}
