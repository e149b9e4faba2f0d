using System.Collections;

namespace Halvemont.MobileGameBrivor.Maintitle2.Shop;

/// <summary>What the capsules held.</summary>
public class PostGacha : ShopSubPage
{
    public override IEnumerator Entry()
    {
        Enter();
        yield break;
    }
}
