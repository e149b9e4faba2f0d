/// <summary>A police car, driven by somebody who has never learned it.</summary>
public class PoliceCar : Runaway
{
    protected override int Side => -1;
    protected override float Speed => 13;
    protected override float Hits => 1.5f;
    protected override string Sound => "policeSiren";
    protected override string Knock => "hitSmash";
}
