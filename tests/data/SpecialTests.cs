/*
 * Checks how long the cherry wand's wielder must wait after a hit, for two values of his charge.
 * Hit makes a report in which one proxy is both killer and victim. The attack calls the proxy
 * through its interface, Invoke answers from Charge and Buffs, and the test then reads Buffs
 * itself.
 */
using System.Reflection;
using Group = KQMAttribute.Group;

namespace Tests.Data;

public class SpecialTests
{
    /// <summary>A wielder who only keeps the buffs that he is given.</summary>
    public class Wielder : DispatchProxy
    {
        public readonly List<KQMBuff> Buffs = [];
        public float Charge;

        protected override object? Invoke(MethodInfo? called, object?[]? with)
        {
            switch (called!.Name)
            {
                case "contains" when with![0] is KQMBuff.Ids id: return Buffs.Exists(buff => buff.id == id);
                case "value" when with![0] is Group.increase_charge_percent: return Charge;
                case "AddBuff": Buffs.Add((KQMBuff)with![1]!); return MakeBuff(Buffs[^1]);
            }
            // Null cannot be unboxed to a value type, so a call that returns one gets its default;
            // void and references get null.
            return called.ReturnType.IsValueType && called.ReturnType != typeof(void) ? Activator.CreateInstance(called.ReturnType) : null;
        }

        static KQBuff MakeBuff(KQMBuff data)
        {
            // No constructor or initializer runs here, so fields other than data hold their
            // defaults.
            var buff = (KQBuff)System.Runtime.CompilerServices.RuntimeHelpers.GetUninitializedObject(typeof(KQBuff));
            buff.data = data;
            return buff;
        }
    }

    static IKQMAttack FirstAttack(KQModel.ItemId id) => new KQSheet.KQModelSheet().inventory.find(id)!.attacks[0];

    static (KQAttackArgs Report, Wielder Wielder) Hit(float charge = 0)
    {
        var member = DispatchProxy.Create<IKQTeamMember, Wielder>();
        var wielder = (Wielder)(object)member;
        wielder.Charge = charge;
        return (new KQAttackArgs { Killer = member, Victim = member }, wielder);
    }

    /// <summary>The rainbow comes with critical hits only, but any hit starts the wait for the next chance.</summary>
    [Theory]
    [InlineData(0, .1f)]
    [InlineData(100, .05f)]
    public void A_special_makes_its_wielder_wait_less_when_he_charges_faster(float charge, float seconds)
    {
        var wand = FirstAttack(KQModel.ItemId.icon_Weapon_CherryEX_MagicRod_5);
        var (report, wielder) = Hit(charge);
        wand.Hit(report);
        // The second hit comes while the wait runs: a buff added again would make Single fail.
        wand.Hit(report);
        var wait = Assert.Single(wielder.Buffs);
        Assert.Equal(KQMBuff.Ids.WeaponCooldown, wait.id);
        // A charge of 100 percent doubles the speed, so .1 s becomes .05 s.
        Assert.Equal(seconds, wait.duration, .0001f);
    }
}
