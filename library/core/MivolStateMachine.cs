/// <summary>A state machine whose states are three actions. Its loop lives on the shared scheduler, whatever becomes of the owner.</summary>
public class MivolStateMachine
{
    public sealed class State(Action onEnter, Action update, Action onExit)
    {
        public Action onEnter { get; } = onEnter;
        public Action update { get; } = update;
        public Action onExit { get; } = onExit;
    }

    State? _state;

    public MivolStateMachine(State initialState)
    {
        switchState(initialState);
        MivolAlarm.Coroutine(Loop());
    }

    public event Action<MivolStateMachine> onSwitch = delegate { };
    public State current => _state!;

    public void switchState(State state)
    {
        if (state == _state) return;
        _state?.onExit();
        _state = state;
        state.onEnter();
        onSwitch(this);
    }

    IEnumerator Loop()
    {
        while (true)
        {
            yield return null;
            current.update();
        }
    }
}
