public static partial class KQAudio
{
    /// <summary>Sound groups. Each stands for up to five interchangeable files of the audio table.</summary>
    public enum Group
    {
        /// <summary>
        /// The Audio table finds a member by its text: a row belongs to a group when its Id parses
        /// as a name here, upper and lower case told apart. A renamed member therefore loses its
        /// files unless the row is renamed too, and a group without a row plays the Unlisted
        /// squeak. Two rows for one group break the building of the table, since its dictionary
        /// takes a key only once. The first member, none, is the value 0 and so the default of a
        /// Group field; asking for it plays nothing.
        /// </summary>
        none, batteSupplyAmmo, batteSupplyHp, battleResultLootAppear, battleUiGogogo, battleVictory,
        battleVictory_firework, battleWeaponSwitchGun, battleWeaponSwitchGunBlade, battleWeaponSwitchHammer,
        battleWeaponSwitchKatana, battleWeaponSwitchShiled, chainsaw, chainsaw_attack, chainsaw_idle, controlFaint,
        controlScartter, explodePoison, explode, explodeSmall, gainCash, gainCoin, gunFire, gunNoAmmo, gunPush,
        gunReload, gunReloadCompleted, gunReload_boltAction, gunReload_unMagazine, gunReload_enMagazine,
        gunReload_insertBullet, heroStep_Pepper, heroStep_Cherry, heroStep_Tubbic, heroStep_Vodi, hitHack, hitSmash,
        hitSmashLite, hitStab, humanEnemyAppear, ItemDroppedRare1, ItemDroppedRare2, ItemDroppedRare3,
        ItemDroppedRare4, ItemDroppedRare5, itemPick, meleeSwing, air_swing_strong, air_swing_lite, poisonPool,
        uiButtonLocked, uiButtonMissionStart, uiButtonNegative, uiButtonPositive, uiButtonTapped, uiEquiped,
        uiFxSliding, uiLevelUp, uiOnFocus, zombieAppear, zombieDie, zombieHitBlade, zombieHitBullet, gunFirePistol,
        gunFirePistolAuto, gunFireShotgun, gunFireSMG, gunFireSMGAuto, gunFireRifle, gunFireRifleAuto, gunFireSniper,
        gunFireHMG, gunFireHMGAuto, gunFireFlame, gunFlameContinue, gunFireRailGun, gunFireElectric, gunFireLaser,
        shadowAttack, shadowFlashIn, shadowFlashOut, playerDying, cannon, zombieRoar, badConnection, helicopter,
        ballKick, ufoSucking, turretFire, PepperAppearGrounded, potatoHide, arrowFly, uiChangeScene, uiBossIncoming,
        uiPositionWarning, fxEarthquakeHard, fxEarthquakeLight, fxRevival, battleHpEat, battleGrenade,
        battleUltimateStart, battleUltimateContinue, battleUltimateCherryScreen, battleUltimatePepperScreen,
        battleRPGFly, battleRPGFire, fxBuffAtk, diggingStart, diggingContinue, gunShellcase, gunHMGHang, orvikScreming,
        /// <summary>
        /// Members after length have higher numbers than it, so a loop that runs up to length
        /// doesn't reach them.
        /// </summary>
        Acid, bigGuyHowl, ZiroruzLaugh, monsterBite, monsterBreath, monsterHowl, heroHelp, length,
        Ziroruz2_ClassicScreech, Turret_Assembly, Turret_Loaded, Turret_Bursts, Turret_Single, VideroAppear,
    }
}
