public abstract partial class KQShellHero
{
    /// <summary>
    /// Down, but not lost: the hero calls for help, and a hero of its team who stays near gets it up again. The bar above it
    /// and the way it rises show how far they are.
    /// </summary>
    public class KQShellStateLying : IKQShellState
    {
        const float Reach = 2;                                      // metres

        /// <summary>Seconds until it calls, until help counts, and from lying to standing.</summary>
        const float BeforeCall = 1, BeforeHelp = 2, RescueTime = 5;

        /// <summary>Seconds after which a friend is back who was thrown off: through the air, onto his feet and here.</summary>
        const float ComesBack = 6;
        const float Friction = 99, EffectBelow = .9f;

        readonly KQShellHero _shell;
        readonly SceneObject? _displayHelp;
        readonly MivolRadioTransform _slider;
        readonly Transform _me;
        readonly KQAttackReceiver _damageReceiver;
        readonly KQShell _creature;
        IEnumerator? _update;
        float hope;

        public KQShellStateLying(KQShellHero hero, SceneObject? help, MivolRadioTransform slider, Transform display, KQAttackReceiver hurtBox, KQShell creature)
        {
            (_shell, _displayHelp, _slider, _me, _damageReceiver, _creature) = (hero, help, slider, display, hurtBox, creature);
            Show(false);
        }

        public string name => "lying";
        public float AnimationScaler => 1;
        public IKQShellState[] transitions => [_shell.stateRevive!];

        void Show(bool yes)
        {
            _displayHelp?.SetActive(yes);
            _slider.Object.SetActive(yes);
        }

        /// <summary>In a slow world he is helped as quickly as his friends move: the world's seconds would outlast it.</summary>
        float FriendsPace() => _shell.Team.Alives.OfType<KQShellHero>().Select(mate => mate.Pace).DefaultIfEmpty(1).Max();

        public void enter(KQShell unit)
        {
            _slider.rate = hope = 0;
            _creature.friction = Friction;
            MivolAlarm.Invoke(delayHelp, BeforeCall / FriendsPace());
            _creature.rootMethod = RootMethod.Physics;
            _damageReceiver.active = false;
        }

        public void delayHelp()
        {
            _shell.TalkCooldown(BattleVoiceState.Dead);
            Show(true);
            _slider.rate = 0;
            MivolAlarm.Replace(ref _update, Rescue());
        }

        /// <summary>Somebody who can help stands near.</summary>
        public bool check()
        {
            foreach (var mate in _shell.Team.Alives)
                if (mate is KQShellHero && Vector3.Distance(mate.Position, _me.Position) < Reach) return true;
            return false;
        }

        /// <summary>Somebody gets him up, or has been thrown off and is on his way back.</summary>
        public bool Rises => _update != null && (check() || hope > 0 && _shell.Team.Alives.Any(mate => mate is KQShellHero));

        IEnumerator Rescue()
        {
            yield return MivolAlarm.WaitForLocalTimeScale(BeforeHelp, FriendsPace);
            while (!check()) yield return null;

            // The fall plays backwards as the bar fills.
            var figure = _shell.skeletonAnimation;
            var fall = figure.Set(KQActorAnimationHero.BodyLayer, _shell.aa.LyingName, false);
            fall?.Speed = 0;
            while (_slider.rate < 1)
            {
                var (helps, passed) = (check(), Clock.Delta * FriendsPace());
                hope = helps ? ComesBack : hope - passed;
                _slider.rate += passed / RescueTime * (helps ? 1 : -1);
                fall?.Time = (1 - _slider.rate) * fall.Length;
                yield return null;
            }
            _shell.Revive();
            _shell.aa.playIdle();
            KQPool.spawnFx("FX_Revival", _shell.Position - new Vector3(0, EffectBelow, 0));
            KQAudio.SpawnAudioSource(_shell.Position, KQAudio.Group.fxRevival);
        }

        public void Update(float deltaTime) { }

        public void exit(KQShell unit)
        {
            Show(false);
            _damageReceiver.active = true;
            MivolAlarm.Cancel(delayHelp);
            MivolAlarm.Cancel(_update);
            _update = null;
        }
    }
}
