/// <summary>Leads the player through the first mission, one control after another.</summary>
public partial class _JuskTutoringStory01 : Component;
