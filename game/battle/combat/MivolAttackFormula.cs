public partial class MivolAttackFormula
{
    /// <summary>What one hit did.</summary>
    public struct Result
    {
        public IKQMAttack? AttackData;
        public float damage;
        public float EffectedDamage;
        public bool criticalStrike;
        /// <summary>
        /// GainFury multiplies damage by this before capping it, so the struct's default of 0 makes
        /// a blow feed nothing.
        /// </summary>
        public byte Hits;
        public float randomSeed;
        public KQMControl? control;
        public bool isHit;
        public Vector3 positionFrom;
    }
}
