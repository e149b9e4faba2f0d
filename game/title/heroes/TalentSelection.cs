using System.Collections;

namespace Halvemont.MobileGameBrivor.Maintitle2;

public partial class Manager
{
    /// <summary>The talents of one tier.</summary>
    public class TalentSelection : PageSkeleton
    {
        public override string TitleName => "天賦學習";

        public override IEnumerator Entry()
        {
            Enter();
            yield break;
        }
    }
}
