using System.Collections;

namespace Halvemont.MobileGameBrivor.Maintitle2;

public partial class Manager
{
    /// <summary>Whom the player plays.</summary>
    public class HeroSelection : StateData
    {
        public override IEnumerator Entry()
        {
            Enter();
            yield break;
        }
    }
}
