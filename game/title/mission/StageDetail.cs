/*
 * Holds the parts of the mission page that PageStageDetail fills, and a container that lists the
 * players last seen on the stage. The page sets the container's manager first, then the shared
 * refresh takes the players from Datas and fills their cells through UpdateCell.
 */
namespace Halvemont.MobileGameBrivor.Maintitle2.PrefabLinker;

/// <summary>What is to be seen of a mission.</summary>
public class StageDetail : Component
{
    /// <summary>The players who were last seen on this stage.</summary>
    [SceneSet]
    public sealed class Users : MIVOL.IUIContainer<KQBackendDataUserOther, UserInStage>
    {
        [SceneSet] public Transform? Group;
        [SceneSet] public UserInStage? Prefab;
        public Manager manager = null!;

        readonly List<KQBackendDataUserOther> _datas = [];

        Transform MIVOL.IUIContainer<KQBackendDataUserOther, UserInStage>.Parent => Group!;
        UserInStage MIVOL.IUIContainer<KQBackendDataUserOther, UserInStage>.Prefab => Prefab!;

        /// <summary>
        /// Each read empties and refills the same list, so the result is good until the next read;
        /// copy it if it must last longer.
        /// </summary>
        public IList<KQBackendDataUserOther> Datas
        {
            get
            {
                _datas.Clear();
                foreach (var user in Hub.networkManager.OtherUsers)
                    if (user.stageLast == Hub.Mission.Stage) _datas.Add(user);
                return _datas;
            }
        }

        public void UpdateCell(KQBackendDataUserOther card, UserInStage cell)
        {
            cell.Clear();
            cell.Image?.Sprite = card.Hero?.GetCostumeIcon();
            // Without a hero the average counts as 0; a fraction is cut off, so 2.7 gives frame 2.
            cell.Frame?.Sprite = manager.RareFrame((int)(card.Hero?.Equipments.AvergeRare() ?? 0));
            // Does nothing while no HeroDetail has started.
            cell.Click = _ => MaintitleUI.PrefabLinker.HeroDetail.Instance?.Refresh(card);
        }
    }

    [SceneSet] public Label? Name, Description;

    /// <summary>Stands over reward or attributes.</summary>
    [SceneSet] public Label? Gains;
    [SceneSet] public Image? Bg, Figures;
    [SceneSet] public Transform? MaterialGroup, RewardGroup;
    [SceneSet] public KQMaintitleCell? MaterialPrefab;
    [SceneSet] public CellSqureItem? RewardCellPrefab;
    [SceneSet] public Button? Deploment, Dismiss;
    [SceneSet] public SceneObject? UsersGroup;
    [SceneSet] public Users users = new();
}
