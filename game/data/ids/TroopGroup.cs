namespace KQModel;

/// <summary>Groups of random troops that stages draw from.</summary>
public enum TroopGroup
{
    Standard1, Standard2, Standard3, Standard4, StandardChallenge, StandardUltra, Shadow1, Shadow2, Shadow3, Shadow4,
    story25_ShadowBadass_gatling, story22_ShadowChobby_melee, story21_ShadowDidaDaZez, story23_ShadowChobby_ranged,
    story26_ShadowOrvik, story27_ShadowAssasin, story28_ShadowBabe_Katana,
}
