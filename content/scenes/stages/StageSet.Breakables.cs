using Engine.Streets;

namespace Content.Scenes.Stages;

/// <summary>What can be broken. The toolkit of the stages finds the parts by their order: the thing itself, what it holds, its light.</summary>
public sealed partial class StageSet
{
    const float Near = 6;                                           // metres

    static AnimatorClips Shaken(string name, float seconds) =>
        new AnimatorClips(name).State(name, seconds, s => s.Turn("", -7, 6, 0, .1f).Turn("", 6, -4, .1f, .22f).Turn("", -4, 0, .22f, .4f));

    static readonly AnimatorClips giftShakes = Shaken("giftBoxAnim", .8f), treasureShakes = Shaken("treasureBoxAnim", .8f), tankShakes = Shaken("gasTankAnim", .82f);
    static readonly AnimatorClips giftLight = new AnimatorClips("light").State("giftBoxExitFxShowAnim", .5f, s => s.Scale("", 0, 1)).State("giftBoxExitFxAnim", .5f, s => s.Scale("", 1, 0));

    /// <summary>Comes to light when the hero is near.</summary>
    public Transform GiftBox(float x, float z = Middle)
    {
        var light = Thing("Light", Hidden, With<Particles>(p => p.Effect = "FxExitLight"), With<Animator>(a => a.Clips = giftLight));
        var drops = Thing("Drops", Drop("Cash", "Misc/SlotRefill[dropItem]"), Drop("Drop Beef [dropItem]", "Misc/Beef[dropItem]"), Drop("Drop Pork [dropItem]", "Misc/Pork[dropItem]"));
        var body = Body("gift_box", giftShakes);
        var box = Thing("Gift box", At(x, 0, z), body, drops, light, With<Collider>(c => (c.Radius, c.Trigger) = (Near, true)));
        box.Add<JuskGiftboxTriggerReport>(r => (r.FX_Exit, r._box, r._drops) = (light.Get<Animator>(), body, drops));
        return box.Transform;
    }

    public Transform TreasureBox(float x, float z = Middle) => Thing("Treasure box", At(x, 0, z), Body("treasure_box", treasureShakes),
        Thing("Drops", Drop("Cake", "Misc/BattleSupplyHp[dropItem]"), Drop("Clip", "Misc/AmmoPack Clip[dropItem]"), Drop("Refill", "Misc/SlotRefill[dropItem]"),
            Thing("Zombie", Copy("Shells/[ZombieOrvik]", 0, 0)))).Transform;

    public Transform GasTank(float x, float z = Middle) => Thing("Gas tank", At(x, 0, z), Body("gas_tank", tankShakes), Thing("Mark", Hidden, With<Particles>(p => p.Effect = "RiseMark"))).Transform;

    static SceneObject Drop(string name, string template) => Thing(name, At(0, .4f, 0), Resources.Load<SceneObject>(template)!.Copy(Vector3.Zero, Quaternion.Identity));

    static SceneObject Body(string picture, AnimatorClips shaking)
    {
        var sprite = PropPictures.Find(PropPictures.Folder + picture)!;
        return Thing(picture, At(0, sprite.Size.Y / 2, 0), On(Layers.EnemyHurtBox), With<SpriteView>(v => v.Sprite = sprite),
            With<Collider>(c => (c.Radius, c.Trigger) = (sprite.Size.X / 2, true)), With<KQAttackReceiver>(), With<Animator>(a => a.Clips = shaking));
    }
}
