namespace KQMaintitle
{
    /// <summary>Groups of missions, of which the one in the middle can be entered.</summary>
    public abstract class KQMaintitleStageGroup : KQMaintitleContainerScroll<IKQMStageGroup, KQMaintitleStageGroupCell>
    {
        [SceneSet] public Label? _name, _nameInStageGroup, _description;
        [SceneSet] public Button? _buttonChoose;
        [SceneSet] public KQMaintitleMission? _pageMission;
        [SceneSet] public Animator? _buttonChooseAnimattion;
        [SceneSet] public SceneObject? _level;

        protected override uint cellsCountOnceWhenSpawned => 1;

        protected override void OnEnabled()
        {
            base.OnEnabled();
            _level?.SetActive(false);
            _buttonChoose?.Clicked.Remove(choose);
            _buttonChoose?.Clicked.Add(choose);
            _buttonChooseAnimattion?.Play("unlock");
            data = getData(0);
            updateScrollTo(0);
        }

        protected override void OnDisabled() => _buttonChoose?.Clicked.Remove(choose);

        public void choose()
        {
            if (data == null) return;
            Hub.stageGroup = data;
            _pageMission?.pageStage();
        }

        protected override void onClick(KQMaintitleCell cell)
        {
            var chosen = cell.index == pickIndexLast && !cell.focusIgnoring;
            base.onClick(cell);
            if (chosen) choose();
        }

        protected override void onSelectCell(IKQMStageGroup? group)
        {
            if (group == null) return;
            _name?.Text = group.name(Hub.language);
            _nameInStageGroup?.Text = group.name(Hub.language);
            _description?.Text = group.description(Hub.language);
        }

        protected override void onCellAppear(KQMaintitleStageGroupCell cell, int i)
        {
            base.onCellAppear(cell, i);
            cell._name?.Text = getData(i)!.name(Hub.language);
            if (cell.Get<WidgetGroup>() is { } group) group.Alpha = cell.focusIgnoring ? .5f : 1;
        }
    }

    /// <summary>Three missions to show what the game can do.</summary>
    public class KQMaintitleStageGroupContracts : KQMaintitleStageGroup
    {
        protected override IKQMStageGroup[] getDatasWhenRefresh
        {
            get
            {
                Log.Info("Demo only");
                return [new KQMStageGroup("Demo", "Demo 3 stages")
                {
                    stages = [.. Hub.Model.stages.Where(stage => stage.Id is Stage.Demo_Scene01 or Stage.Demo_Scene02 or Stage.Demo_Scene03)],
                }];
            }
        }

        protected override void onCellAppear(KQMaintitleStageGroupCell cell, int i)
        {
            cell.focusIgnoring = false;
            base.onCellAppear(cell, i);
        }
    }
}

/// <summary>The story's groups.</summary>
public class KQMaintitleStageGroupCampaign : KQMaintitle.KQMaintitleStageGroup
{
    protected override IKQMStageGroup[] getDatasWhenRefresh => [.. Hub.Model.stageGroupsCompaign];
}

public class KQMaintitleStageGroupCell : KQMaintitleCellScrollLeaning
{
    [SceneSet] public Label? _name;
}
