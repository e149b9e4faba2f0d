using Halvemont.MobileGameBrivor.Model;

public partial class Brivor
{
    IKQMStage? stage;
    string? stageFor;

    public Mission Mission { get; set; } = new();

    /// <summary>The group of stages that the older title screens have chosen.</summary>
    public IKQMStageGroup? stageGroup { get; set; }

    /// <summary>The stage of the mission; an unknown one is played as the first routine of the red roofs.</summary>
    public IKQMStage StageData
    {
        get
        {
            if (stage != null && stageFor == Mission.Stage) return stage;
            stageFor = Mission.Stage;
            return stage = Model.stages.find(stageFor) ?? Model.stages.find(KQModel.Stage.RoutineRed1)!;
        }
    }

    /// <summary>The mission cannot change under a running battle, except for developers.</summary>
    public KQModel.Stage StageId
    {
        get => MIVOL.Utility.ParseEnum<KQModel.Stage>(Mission.Stage);
        set
        {
            if (BattleManager.IsAlive() && !DevelopMode || Mission.Stage == value.ToString()) return;
            (Mission.Stage, Mission.Gems) = (value.ToString(), 0);  // what was promised is for the other one
        }
    }
}
