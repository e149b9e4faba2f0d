/// <summary>Keeps the place of a story's script: one zombie, and nobody wins.</summary>
public class KQStageStoryEmpty : KQStageEmpty;
