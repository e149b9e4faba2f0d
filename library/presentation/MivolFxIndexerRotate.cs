/// <summary>A carousel: its children stand in a circle, and it turns to the chosen one. The steps go on round and round.</summary>
public class MivolFxIndexerRotate : MivolFxIndexer
{
    [SceneSet] public float radius = 1;
    float _value;                                                   // degrees

    public override void _setup(Transform[] children)
    {
        if (children.Length == 0) return;
        margin = 360f / children.Length;
        for (var i = 0; i < children.Length; i++)
        {
            children[i].LocalEuler = new(0, -margin * i, 0);
            children[i].LocalPosition = Vector3.Transform(Vector3.UnitZ, children[i].LocalRotation) * radius;
        }
    }

    public override void update(float rate)
    {
        _value += (index * margin - _value) * rate;
        Transform.LocalEuler = new(0, _value, 0);
    }
}
