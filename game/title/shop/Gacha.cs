using System.Collections;

namespace Halvemont.MobileGameBrivor.Maintitle2.Shop;

/// <summary>Capsules with a prize for gems.</summary>
public class Gacha : ShopSubPage
{
    PostGacha? _postGacha;

    public void Initialize(PostGacha postGacha) => _postGacha = postGacha;

    public override IEnumerator Entry()
    {
        Enter();
        yield break;
    }
}
