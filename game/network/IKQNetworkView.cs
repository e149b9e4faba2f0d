/// <summary>A thing that one game owns and others see.</summary>
public interface IKQNetworkView
{
    int id { get; }
    bool isMine { get; }
    void transforOwnershipToMe();
}
