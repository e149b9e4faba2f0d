/*
 * Brings the hero's figure to life and lets him answer taps. LoadVoices sorts his lines into three
 * groups by state; until it has run the groups are empty and AudioPlay stays silent.
 * SkeletonAnimation dresses a figure, sets it idling and gives the tap buttons one common cycle of
 * actions, each pairing a voice with an animation. AudioPlay keeps one audio source for these
 * lines, so a new line replaces the one still sounding.
 */
namespace Halvemont.MobileGameBrivor.Maintitle2;

public partial class Manager
{
    /// <summary>The hero himself, who strikes, runs, stops and talks when he is touched.</summary>
    public partial class Character
    {
        BattleVoice[] _BattleVoicesPushes = [], _BattleVoicesRun = [], _BattleVoicesStop = [];
        IEnumerator<Action>? _PlayAnimationInLoopSelection;
        AudioSource? _audioSource;

        void LoadVoices()
        {
            var voices = BattleVoice.Load(Me.HeroMain.ToString());
            BattleVoice[] Of(BattleVoiceState state) => [.. voices.Where(voice => voice.State == state)];
            (_BattleVoicesPushes, _BattleVoicesRun, _BattleVoicesStop) = (Of(BattleVoiceState.Push), Of(BattleVoiceState.Start), Of(BattleVoiceState.Victory));
        }

        void SkeletonAnimation(Skeleton? figure, KQBackendDataOtherHero card)
        {
            if (figure == null) return;
            // Both places are visited, so showing the costume figure hides the ordinary one and
            // the other way round.
            foreach (var place in (ReadOnlySpan<Skeleton?>)[Skeleton, SkeletonCostume]) place?.Object.SetActive(place == figure);
            // The prefab found for the card wins, and the model's own animation is the fallback.
            // The data must be in place before Rebuild, and the driver is made from the rebuilt
            // figure.
            figure.Data = KQMHero.GetSkeletonPrefab(card) ?? card.GetModelData()?.skeletonAnimation;
            figure.Rebuild();
            var driver = new KQActorAnimationHero(figure, card);
            figure.Rest();
            driver.playIdle();
            KQWeaponSwitcher.weaponSkeletonApply(figure, driver.WeaponHeld);
            var actions = _PlayAnimationInLoopSelection = PlayAnimationInLoopSelection(driver).GetEnumerator();
            // The buttons share one enumerator, so taps on different buttons move the same cycle
            // on: push, run, stop, push again. Each new call of SkeletonAnimation starts it over
            // at push.
            foreach (var tapper in SkeletonTappers) tapper.ResetOnClick(() =>
            {
                actions.MoveNext();
                actions.Current();
            });
        }

        IEnumerable<Action> PlayAnimationInLoopSelection(KQActorAnimationHero driver)
        {
            // The loop has no end, so MoveNext can always be followed by Current without a check.
            // MoveNext only fetches the action; nothing sounds or moves until the caller invokes
            // it.
            while (true)
            {
                yield return () => { AudioPlay(_BattleVoicesPushes); driver.playPush(); };
                yield return () => { AudioPlay(_BattleVoicesRun); driver.playRun(); };
                yield return () => { AudioPlay(_BattleVoicesStop); driver.playStop(); };
            }
        }

        /// <summary>One voice at a time.</summary>
        void AudioPlay(BattleVoice[] voices)
        {
            if (voices.Length == 0) return;
            var clip = Chance.Looks.Pick(voices).Clip;
            // A newly spawned source gets its clip at birth. An existing one is stopped, given the
            // new clip and the present voice volume, and started again.
            if (_audioSource.IsGone()) _audioSource = KQAudio.SpawnAudioSource2D(false, clip);
            else
            {
                _audioSource.Stop();
                (_audioSource.Clip, _audioSource.Volume) = (clip, Hub.VoiceVolume.Value);
                _audioSource.Play();
            }
        }
    }
}
