/// <summary>A meal in the middle of the fight: slow, but it keeps a hero alive.</summary>
public abstract partial class KQShellHero
{
    /// <summary>Seconds between two bites, and, in whole bites, until walking on ends the meal and until attacking does.</summary>
    const float Bite = .5f, MayWalkAfter = 1, MayAttackAfter = 2;

    KQMSlotItemFood? _food;
    KQBuff? calm;
    IEnumerator? _EatEffectTimline;
    string foodName = "";

    protected virtual bool CancelFoodWithMoving => true;

    protected virtual IEnumerator eating()
    {
        _EatEffectTimline = EatEffectTimline();
        yield return MivolAlarm.Coroutine(_EatEffectTimline);
        ProactiveMoving -= EatCheckMoving;
        aa.playIdle();
        state = StateIdle;
    }

    protected IEnumerator EatEffectTimline()
    {
        if (begun is not KQMSlotItemFood food) yield break;
        _food = food;
        if (food.ControlFree) calm = AddBuff(KQMBuff.Ids.controlFree);
        foodName = food.data.skeletonFood?.Name ?? "";
        skeletonAnimation.SetAttachment("weaponR", null);
        skeletonAnimation.SetAttachment("weaponL", null);
        if (foodName != "") skeletonAnimation.SetAttachment("food", foodName + "_Normal");
        skeletonAnimation.Ended -= StartEatingLoopAnimation;
        aa.playEat();
        skeletonAnimation.Ended += StartEatingLoopAnimation;

        for (var eaten = 0f; eaten < food.duration;)
        {
            yield return Wait(Bite);
            eaten += Bite;
            if (eaten == MayWalkAfter && food.Cancellable && CancelFoodWithMoving) ProactiveMoving += EatCheckMoving;
            EatingUpdate(food, Bite);
            if (AttackAllowed && eaten > MayAttackAfter) break;
        }
        food.complete();
    }

    protected virtual void EatingUpdate(KQMSlotItemFood food, float interval)
    {
        food.update(interval);
        TalkCooldown(BattleVoiceState.Eating);
        KQPool.spawnFx("Crumbs", skeletonAnimation.BoneInWorld("mouth"));
    }

    /// <summary>The first bite is taken: now it counts as used. The legs may begin to walk before that.</summary>
    protected void StartEatingLoopAnimation(int track)
    {
        if (track != KQActorAnimationHero.UpperLayer) return;
        skeletonAnimation.Ended -= StartEatingLoopAnimation;
        if (foodName != "") skeletonAnimation.SetAttachment("food", foodName + "_Eating");
        unused = false;
        _food?.consume(1);
    }

    void EatCheckMoving(object? sender, KQAttackArgs report)
    {
        ProactiveMoving -= EatCheckMoving;
        if (state == stateEat) state = StateIdle;
    }

    protected virtual void EatExit(KQShellStateAction action)
    {
        // Only what the meal gave: a drink or an ultimate that protects him goes on doing so.
        buffRemove(calm);
        calm = null;
        skeletonAnimation.Ended -= StartEatingLoopAnimation;
        _food?.UiSlot?.StartCooldown();
        _food = null;
        MivolAlarm.Cancel(_EatEffectTimline);
        _EatEffectTimline = null;
        ProactiveMoving -= EatCheckMoving;
        dsWeaponSwitch.refresh();
    }
}
