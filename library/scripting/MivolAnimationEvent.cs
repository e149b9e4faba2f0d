/// <summary>Tells others when the animator on its object comes to a moment that calls <see cref="evetnTriggers"/>.</summary>
public class MivolAnimationEvent : Component
{
    public event Action<MivolAnimationEvent> onEvent = delegate { };

    public void evetnTriggers() => onEvent(this);
}
