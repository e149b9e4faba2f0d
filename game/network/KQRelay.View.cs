public static partial class KQRelay
{
    /// <summary>Stands for one unit of one player: its owner's game tells what the unit does, all others show a copy that does the same.</summary>
    public sealed class View : Component, INetworkBorn, INetworkStream
    {
        public InitializingData InitializingData { get; private set; }

        /// <summary>The copy that this view moves. Only other players' units have one.</summary>
        public INetworkViewHologram? Hologram { get; private set; }

        /// <summary>The own unit that this view tells of.</summary>
        public INetworkViewOrigin? Origin { get; set; }

        public bool IsMine => Get<NetworkView>() is not { } view || view.IsMine;

        static KQNetworkBattleManagerRelay? Manager => KQNetworkBattleManagerRelay.Instance.OrNull();

        void INetworkBorn.Instantiated(NetworkView view)
        {
            Object.Survives = true;
            InitializingData = ReadRecord<InitializingData>(view.Data.FirstOrDefault());
            if (Manager is not { } manager) return;
            manager.Views.Add(this);
            if (manager.State == State.Active) Hologramize();
        }

        protected override void OnDestroyed()
        {
            Manager?.Views.Remove(this);
            Dehologramize();
        }

        /// <summary>Units of other scenes, and kinds that this game doesn't know, are not shown.</summary>
        public void Hologramize()
        {
            if (Hologram != null || IsMine || InitializingData.ScenePath != Scenes.Active || KQBattle.battleManager is not { } battle) return;
            if (InitializingData.HeroData is { } card) Hologram = battle.CreateHeroWithoutNetwork(card);
            else if (InitializingData.MinionId is not KQModel.Minion.none and var kind && Enum.IsDefined(kind)) Hologram = Minion(battle, kind);
        }

        INetworkViewHologram? Minion(KQBattleManager battle, KQModel.Minion kind)
        {
            var team = InitializingData.Party == KQBattle.Party.Left ? battle.teamHero : battle.teamEnemy;
            var unit = battle.CreateMinionWithoutNetworkView(kind, team, Transform.Position);
            if (unit == null) return null;
            if (unit.Origin is { } origin) return Manager?.Origins.Contains(origin) == true ? null : unit.Hologram;
            // Nobody could steer it, and it would fight here for itself.
            unit.Hp.value = 0;
            return null;
        }

        public void Dehologramize()
        {
            Hologram.OrNull()?.Despawn();
            Hologram = null;
        }

        void INetworkStream.Write(List<object?> values) => Origin?.Retrieve().WriteTo(values);

        void INetworkStream.Read(object?[] values)
        {
            if (Hologram.OrNull() is { } copy && SyncData.From(values) is { } news) copy.Update(news);
        }
    }
}
