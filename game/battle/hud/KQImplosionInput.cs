/// <summary>The stick on the left half of the screen. While keys or a pad steer it makes way, as the buttons do.</summary>
public class KQImplosionInput : Component, IKQInput
{
    public const string key = "KQImplosionInput.FixedStick";

    [SceneSet(Needed = true)] public Widget? _leftBase, _leftStick;

    Stick? _move;

    /// <summary>The player's choice: the stick stays in its place instead of following the finger.</summary>
    public static bool FixedStick
    {
        get => Settings.GetInt(key) == 1;
        set => Settings.Set(key, value ? 1 : 0);
    }

    public IKQInputStick? attack => null;
    public IKQInputStick move => Move;
    public bool attackInputEnabled { get; set; } = true;
    Stick Move => _move ??= new Stick(false, _leftBase!, _leftStick!);

    protected override void OnCreated() => Move.reset();
    protected override void OnUpdate() => Move.update();

    /// <summary>Who loses the stick stands still.</summary>
    protected override void OnDisabled() => Move.reset();

    /// <summary>Measures one finger. Touches are in pixels of the screen, base and knob in units of the canvas.</summary>
    public sealed class Stick : IKQInputStick
    {
        /// <summary>The radius is a tenth of an inch.</summary>
        const float _radiusInInch = 10;
        const float CanvasWidth = 1920, CanvasHeight = 1080;

        /// <summary>Pixels from the edges that the base keeps.</summary>
        const float LeastMargin = 50;

        /// <summary>Of the fixed stick: how many radii the knob follows, and where it stands beyond them, in units.</summary>
        const float FollowedRadii = 3, FarthestKnob = 130;

        /// <summary>A stick on the right leaves the lower part of the screen to the buttons.</summary>
        const float RightFrom = .4f;

        readonly bool _rightSide;
        readonly Widget _base, _stick;
        readonly Vector3 _anchoredPositionInit;
        Vector2 _axis, _coorBase;
        Touch _touch;

        public event Action<IKQInputStick> eOnBegin = delegate { };
        public event Action<IKQInputStick> onRelease = delegate { };

        public Stick(bool rightSide, Widget baseTransform, Widget stick)
        {
            (_rightSide, _base, _stick) = (rightSide, baseTransform, stick);
            _anchoredPositionInit = new(_base.Position, 0);
        }

        public Vector2 axis => _axis;
        public bool touched { get; set; }
        public Touch touch { set => (_touch, touched) = (value, true); }

        public static Vector2 coor(Vector3 anchedPosition) => new(anchedPosition.X / CanvasWidth * Screen.Width, anchedPosition.Y / CanvasHeight * Screen.Height);
        public static Vector3 anchoredPosition(Vector2 coorInPixel) => new(coorInPixel.X / Screen.Width * CanvasWidth, coorInPixel.Y / Screen.Height * CanvasHeight, 0);

        public void update()
        {
            touched = false;
            var touches = Input.Touches;
            for (var i = 0; i < touches.Count; i++)
                if (Qualifies(touches[i].Position)) touch = touches[i];
            if (!touched)
            {
                reset();
                return;
            }
            switch (_touch.Phase)
            {
                case TouchPhase.Ended:
                    reset();
                    release();
                    break;
                case TouchPhase.Began:
                    _axis = default;
                    eOnBegin(this);
                    break;
                default:
                    Follow(_touch.Position);
                    break;
            }
        }

        bool Qualifies(Vector2 at) =>
            _rightSide ? at.X > Screen.Width / 2 && at.Y > Screen.Height * RightFrom : at.X < Screen.Width / 2;

        void Follow(Vector2 finger)
        {
            const float radius = Screen.Dpi / _radiusInInch;
            var way = finger - _coorBase;
            var distance = way.Length();
            if (distance > radius && !FixedStick) _coorBase = finger - way.Unit() * radius;
            _coorBase = Vector2.Max(_coorBase, new(LeastMargin));
            _axis = way / radius;
            Place(anchoredPosition(finger), anchoredPosition(_coorBase));
            if (!FixedStick || distance <= FollowedRadii * radius) return;
            _stick.Position = _base.Position + (_stick.Position - _base.Position).Unit() * FarthestKnob;
        }

        void Place(Vector3 knob, Vector3 ground)
        {
            (_stick.Position, _base.Position) = (new(knob.X, knob.Y), new(ground.X, ground.Y));
            Show(true);
        }

        void Show(bool yes)
        {
            _base.Object.SetActive(yes);
            _stick.Object.SetActive(yes);
        }

        public void reset()
        {
            touched = false;
            _axis = default;
            _coorBase = coor(_anchoredPositionInit);
            if (_base.Destroyed || _stick.Destroyed) return;
            _base.Position = _stick.Position = new(_anchoredPositionInit.X, _anchoredPositionInit.Y);
            Show(Input.Device == Device.Pointer);
        }

        public void release() => onRelease(this);
    }
}
