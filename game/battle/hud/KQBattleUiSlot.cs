/// <summary>One thing that the hero can use: how many are left, how long it works, and when there is another.</summary>
public class KQBattleUiSlot : Component, IPointerDown, IPointerUp
{
    /// <summary>One of the button's two looks: while the thing works, and while it recharges.</summary>
    [SceneSet]
    public sealed class Layout
    {
        [SceneSet] public SceneObject? group;
        [SceneSet] public Slider? slider;

        /// <summary>Seconds.</summary>
        public float duration;

        /// <summary>Runs from full to empty.</summary>
        public bool reverted;
    }

    /// <summary>Seconds for one use of what has no time of its own.</summary>
    const float ShortestCharge = .5f;
    static readonly Colour unavailable = new(.2f, .2f, .2f, .2f);

    [SceneSet] public Label? labelCount, Count;
    [SceneSet] public Image? _icon;
    [SceneSet] public Layout _duration = new(), _cooling = new();
    [SceneSet] public Animator? _animator;
    [SceneSet] public SceneObject? CountGroup;

    Layout? _layout;
    KQMSlot? _data;
    Button? _button;
    IEnumerator? _comsumeTimeline, _CooldownTimeline;

    public MivolRadioData Charge { get; } = new() { value = 0 };

    /// <summary>Where the interface keeps what it makes during a battle.</summary>
    public Transform? ResourceGroup { get; set; }
    public static KQShellHero? Hero => Hub.BattleManager?.MyHero;

    public KQMSlot? data
    {
        get => _data;
        set
        {
            if (value == null) return;
            (_duration.duration, _duration.reverted, _cooling.duration) = (value.duration, true, value.cooldown);
            _icon?.Sprite = value.sprite;
            _data = value;
            value.UiSlot = this;
            _button = Get<Button>();
            value.onConsume -= onConsume;
            value.onConsume += onConsume;
            _duration.group?.SetActive(false);
            _cooling.group?.SetActive(false);
            Available = true;
            Charge.max = value.cooldown == 0 ? ShortestCharge : value.cooldown;
            Count?.Text = "";
            CountGroup?.SetActive(false);
            if (value is KQMSlotItemWeapon { Weapon.clip: { max: > 0 } clip })
            {
                clip.onChange -= ClipChanged;
                clip.onChange += ClipChanged;
                ClipChanged(clip);
            }
            else _duration.slider?.Value = 0;
            UppllyCountLabel();
        }
    }

    public byte count { get => _data?.count ?? 0; set { _data?.count = value; } }

    public bool Available
    {
        get => _button?.Interactable ?? false;
        set
        {
            _button?.Interactable = value;
            _animator?.Play(value ? "ItemSlotEnabled" : "itemSlotDisabled");
            _icon?.Colour = value ? Colour.White : unavailable;
            if (value) EndWork();
        }
    }

    public void OnPointerDown(PointerEvent pointer)
    {
        if (!Available || _data == null) return;
        _data.pointerDown();
        Hero?.slotUse(_data);
    }

    public void OnPointerUp(PointerEvent pointer) => _data?.pointerUp();

    public void onConsume(KQMSlot slot) => MivolAlarm.Replace(ref _comsumeTimeline, Work(slot));

    /// <summary>What can be used again shows how it recharges, not how long the last one works.</summary>
    void EndWork()
    {
        if (_comsumeTimeline == null || _data is KQMSlotItemWeapon) return;
        if (_CooldownTimeline == null)
        {
            StartCooldown();
            return;
        }
        MivolAlarm.Cancel(_comsumeTimeline);
        _comsumeTimeline = null;
        switchLayout(_cooling);
    }

    public void StartCooldown()
    {
        MivolAlarm.Cancel(_comsumeTimeline);
        _comsumeTimeline = null;
        MivolAlarm.Replace(ref _CooldownTimeline, Recharge());
    }

    IEnumerator Work(KQMSlot slot)
    {
        UppllyCountLabel();
        switchLayout(_duration);
        if (slot is KQMSlotItemWeapon)
        {
            Available = true;
            yield break;
        }
        Available = false;
        _animator?.Play("ItemSlotActive");
        var (start, length, left) = (Clock.Time, slot.duration, slot.count);
        // What a revival or a talent has given back can be used at once, however long the last one would have worked.
        while (!Destroyed && slot.duration > Clock.Time - start && slot.count <= left)
        {
            var rate = MathF.Min(1, (Clock.Time - start) / length);
            UpdateUi(_layout!.reverted ? 1 - rate : rate, length);
            yield return null;
        }
        if (!Destroyed) StartCooldown();
    }

    IEnumerator Recharge()
    {
        switchLayout(_cooling);
        while (!Destroyed && _data != null)
        {
            Available = count != 0;
            UppllyCountLabel();
            if (count >= _data.countMax)
            {
                _cooling.group?.SetActive(false);
                labelCount?.Text = "";
                _CooldownTimeline = null;
                yield break;
            }
            var left = count;
            while (Charge.rate < 1 && count <= left)
            {
                UpdateChargeUI(1);
                yield return null;
                if (Destroyed) yield break;
            }
            if (count > left) continue;                             // a talent or a revival has given some back
            Charge.rate = 0;
            count++;
        }
    }

    public void UpdateChargeUI(float scale)
    {
        Charge.rate += Clock.Delta / Charge.length * scale;
        if (_comsumeTimeline == null) UpdateUi(Charge.rate, Charge.length);
    }

    /// <summary>The seconds are told only while there is nothing left to use.</summary>
    public void UpdateUi(float rate, float duration)
    {
        _layout?.slider?.Value = rate;
        labelCount?.Text = count != 0 ? "" : MIVOL.Utility.IntToStringNonAllocUnder1000(MathF.Ceiling(duration * (1 - rate)));
    }

    public void switchLayout(Layout layout)
    {
        _duration.group?.SetActive(false);
        _cooling.group?.SetActive(false);
        _layout = layout;
        layout.group?.SetActive(true);
    }

    /// <summary>Bullets in the clip.</summary>
    public void ClipChanged(IMivolRadio r)
    {
        if (Destroyed) return;
        _duration.slider?.Value = r.rate;
        Count?.Text = MIVOL.Utility.IntToStringNonAllocUnder1000(r.value);
    }

    public void UppllyCountLabel()
    {
        if (_data is KQMSlotItemWeapon weapon)
        {
            // A saw, a hammer and a blade have no clip to tell of.
            CountGroup?.SetActive(weapon.data.pose is not (KQModel.Pose.hmg or KQModel.Pose.hammer or KQModel.Pose.katana));
            return;
        }
        Count?.Text = count > 1 ? MIVOL.Utility.IntToStringNonAllocUnder1000(count) : "";
        CountGroup?.SetActive(_data?.countMax > 1);
    }
}
