using Halvemont.MobileGameBrivor.Model;

public partial class Brivor
{
    public Mission Mission { get; set; } = new();

    /// <summary>The stage of the mission; an unknown one is played as the first routine of the red roofs.</summary>
    public IKQMStage StageData => Model.stages.find(Mission.Stage) ?? Model.stages.find(KQModel.Stage.RoutineRed1)!;
}
