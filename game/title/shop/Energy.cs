using System.Collections;

namespace Halvemont.MobileGameBrivor.Maintitle2.Shop;

/// <summary>Luck for gems.</summary>
public class Energy : ShopSubPage
{
    public override IEnumerator Entry()
    {
        Enter();
        yield break;
    }
}
