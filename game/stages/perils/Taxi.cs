/// <summary>Its driver looks at his phone, too.</summary>
public class Taxi : Runaway
{
    protected override int Side => -1;
    protected override float Speed => 12;
    protected override float Hits => 1.5f;
    protected override string Sound => "carHorn";
    protected override string Knock => "hitSmash";
}
