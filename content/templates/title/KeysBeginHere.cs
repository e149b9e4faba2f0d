namespace Content.Title;

/// <summary>The first key that is pressed works at once, without choosing a button before.</summary>
sealed class KeysBeginHere : Component
{
    protected override void OnEnabled()
    {
        if (Input.Device != Device.Pointer) Focus.Set(Get<Widget>());
    }
}
