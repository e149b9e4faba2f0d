namespace Content.Scenes.Stages;

/// <summary>What makes a show of a troop's coming. Scripts move it with the words of KQStageManager.Staging.</summary>
public sealed partial class StageSet
{
    /// <summary>Metres: the far lane, and from where a car comes and to where it goes, seen from its stop.</summary>
    const float FarLane = 4.7f, OutOfPicture = 20;

    /// <summary>As large as the one that Videro brings along, times that.</summary>
    const float BigBall = 1.9f;

    static readonly AnimatorClips drives = new AnimatorClips("drives")
        .State("comes", 1.5f, s => s.Move("Car", new(-OutOfPicture, 0), default, ease: Ease.Out).Turn("Car", 0, -3, .9f, 1.2f).Turn("Car", -3, 0, 1.2f, 1.5f), then: "waits")
        .State("waits", .5f, s => s.Turn("Car", 0, 1.6f, 0, .12f).Turn("Car", 1.6f, -1.2f, .12f, .3f).Turn("Car", -1.2f, 0, .3f, .5f).Move("Car", default, new(0, .08f), 0, .12f).Move("Car", new(0, .08f), default, .12f, .3f), loop: true)
        .State("goes", 1.6f, s => s.Move("Car", default, new(OutOfPicture, 0), ease: Ease.In).Switch("Car", 1.6f, false));

    /// <summary>A prop that drives: "comes", rocks while it "waits", and "goes". It stands in nobody's way.</summary>
    public Animator Car(string name, float x)
    {
        var car = Prop(name, 0, 0);
        car.Name = "Car";
        var drive = Make(name, At(x, 0, FarLane), car, With<Animator>(a => a.Clips = drives));
        drive.SetActive(false);
        return drive.Get<Animator>()!;
    }

    /// <summary>It hangs over the middle of the street, with its lights on the ground.</summary>
    public SceneObject MirrorBall(float x)
    {
        var disco = Resources.Load<SceneObject>("Misc/VideroDisco")!.Copy(new(x, 0, Middle), Quaternion.Identity);
        disco.GetBelow<Skeleton>(includeInactive: true)!.Transform.LocalScale *= BigBall;
        disco.SetActive(false);
        return disco;
    }
}
