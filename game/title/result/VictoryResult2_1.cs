/*
 * Runs the page after a victory: Entry shows the result, waits until its bar has filled, then
 * starts the lessons for weapons, talents and items. Teach limits a lesson to the case that a
 * newly gained item matches its condition. Exit hides the page together with RotateRoot.
 */
using static KQBackend.Achievement;

namespace Halvemont.MobileGameBrivor.Maintitle2;

public partial class Manager
{
    /// <summary>What the last won battle has brought, and the lessons for what is new.</summary>
    public class VictoryResult2_1 : StateData
    {
        [SceneSet] public PrefabLinker.VictoryResult? VictoryResult;
        [SceneSet] public SceneObject? RotateRoot;

        public override IEnumerator Entry()
        {
            if (VictoryResult is not { } view) yield break;
            view.Object.SetActive(true);
            // Both buttons can be pressed while the bar still fills, and lead to the gears or
            // onwards.
            yield return view.Refresh(Hub.BattleResult, Manager, () => Manager.Fire(PageTrigger.Gears), () => Manager.Fire(PageTrigger.Positive));

            Manager.TutorialRudEntry("pistol", TutorialPistol, Pose.handgun);
            // A bit test, so an item that covers the body among other slots counts too, where the
            // == below wants the slot alone.
            Teach("armor", TutorialArmor, item => (item.slot & ItemCategory.Body) != 0);
            if (Character.HasTalents) Manager.TutorialRudEntry("talent", tutorialSkillRud);
            Teach("grenade", TutorialGrenade, item => item.slot == ItemCategory.Grenade);
            Manager.TutorialRudEntry("smg", TutorialSMG, Pose.smg);
            Teach("reload", TutorialReload, item => item.id == "icon_Skills_Reload_3");
            Teach("dash", TutorialDash, item => item.id == "icon_Skills_Dash_3");
            Manager.TutorialRudEntry("shotgun", TutorialShotgun, Pose.shotgun);
            Manager.TutorialRudEntry("hmg", TutorialHMG, Pose.hmg);
            Manager.TutorialRudEntry("sniper", TutorialSniper, Pose.snipper);
            Teach("slave", TutorialSlave, item => item.slot == ItemCategory.Slave);
        }

        void Teach(string group, KQBackend.Achievement achievement, Func<IKQMInventory, bool> about)
        {
            // Items the model doesn't know are passed over; one match is enough.
            if (Hub.NewItemsMark.Any(item => item.GetModelData() is { } model && about(model))) Manager.TutorialRudEntry(group, achievement);
        }

        public override void Exit()
        {
            RotateRoot?.SetActive(false);
            VictoryResult?.Object.SetActive(false);
        }
    }
}
