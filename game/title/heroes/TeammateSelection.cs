using System.Collections;

namespace Halvemont.MobileGameBrivor.Maintitle2;

public partial class Manager
{
    /// <summary>Who comes along.</summary>
    public class TeammateSelection : StateData
    {
        public override IEnumerator Entry()
        {
            Enter();
            yield break;
        }
    }
}
