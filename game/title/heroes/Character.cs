using System.Collections;

namespace Halvemont.MobileGameBrivor.Maintitle2;

public partial class Manager
{
    /// <summary>What the hero wears.</summary>
    public class Character : PageSkeleton
    {
        public TalentSelection TalentSelection = null!;

        public override string TitleName => "裝備";

        public override IEnumerator Entry()
        {
            Enter();
            yield break;
        }
    }
}
