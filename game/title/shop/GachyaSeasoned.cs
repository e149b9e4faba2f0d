using System.Collections;

namespace Halvemont.MobileGameBrivor.Maintitle2.Shop;

/// <summary>The special offers of the day.</summary>
public class GachyaSeasoned : ShopSubPage
{
    public override IEnumerator Entry()
    {
        Enter();
        yield break;
    }
}
