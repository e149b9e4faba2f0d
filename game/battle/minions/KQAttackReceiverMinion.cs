/// <summary>The hurt-box of minions.</summary>
public class KQAttackReceiverMinion : KQAttackReceiver;
