/*
 * Runs Enter once the entry routine is first advanced, then ends it; the title is read from the
 * manager's label.
 */
using System.Collections;

namespace Halvemont.MobileGameBrivor.Maintitle2;

public partial class Manager
{
    /// <summary>What is built into one item.</summary>
    public class Modification : PageSkeleton
    {
        public override string TitleName => Manager.SkeletonTitlte?.Text ?? "";

        public override IEnumerator Entry()
        {
            Enter();
            yield break;
        }
    }
}
