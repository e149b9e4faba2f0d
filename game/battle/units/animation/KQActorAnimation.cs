using Sheet;

/// <summary>Base of the animation drivers: the names stand in the row of a table, one row for each kind of unit.</summary>
public abstract class KQActorAnimation : IKQShellAnimationController, IKQShellAnimation
{
    public abstract string IdleName { get; }
    public abstract string LyingName { get; }

    /// <summary>What plays on the first track.</summary>
    public virtual string name => skeletonAnimation.OrNull()?.Current(0)?.Clip.Name ?? "";
    public abstract float duration { get; }
    public abstract IKQShellAnimation appear();
    public abstract IKQShellAnimation playFaint();
    public abstract IKQShellAnimation playIdle();
    public abstract IKQShellAnimation playRevive();
    public abstract IKQShellAnimation playRepel();
    public abstract IKQShellAnimation playHurt();
    public abstract IKQShellAnimation playBlowAway();
    public abstract IKQShellAnimation playBlowAwayLying();
    public abstract IKQShellAnimation playMelee(int combo);
    public virtual ISheetRow? data { get; set; }

    /// <summary>The kind of unit, for messages.</summary>
    public virtual string dataName => "bah";
    public abstract Skeleton? skeletonAnimation { get; }

    /// <summary>The animation that the row names in that column.</summary>
    public Clip? getAnimation(string key)
    {
        if (data == null) return null;
        var wanted = data.GetStringData(key);
        if (skeletonAnimation is not { Destroyed: false, Valid: true } skeleton) return null;
        if (skeleton.Find(wanted) is { } found) return found;
        Log.Warning($"動畫錯誤。角色：{dataName} ,欄位： {key} ,值： {wanted} 請檢查動畫表格並重新匯入 {dataName} 所屬的 json 、 atlas 檔案 ", skeleton);
        return null;
    }

    /// <summary>The animations of several columns in that order; what is missing leaves its place empty.</summary>
    public Clip?[] qAnimation(params string[] keys) => Array.ConvertAll(keys, getAnimation);
}
