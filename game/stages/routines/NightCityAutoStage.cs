/// <summary>A routine in the night city goes like one in Sunset City.</summary>
public class KQNightCityAutoStage : SunsetCityAutoStage;

/// <summary>
/// The ten areas add nothing of their own: opening, fights and victory are all inherited, so a
/// change in SunsetCityAutoStage reaches each of them unless it is overridden here.
/// </summary>
public class NightCityAutoStage_01 : KQNightCityAutoStage;
public class NightCityAutoStage_02 : KQNightCityAutoStage;
public class NightCityAutoStage_03 : KQNightCityAutoStage;
public class NightCityAutoStage_04 : KQNightCityAutoStage;
public class NightCityAutoStage_05 : KQNightCityAutoStage;
public class NightCityAutoStage_06 : KQNightCityAutoStage;
public class NightCityAutoStage_07 : KQNightCityAutoStage;
public class NightCityAutoStage_08 : KQNightCityAutoStage;
public class NightCityAutoStage_09 : KQNightCityAutoStage;
public class NightCityAutoStage_10 : KQNightCityAutoStage;
