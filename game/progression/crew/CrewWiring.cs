using System.Collections;

/// <summary>Builds the crew's tab with its badge, and the windows of the ascend.</summary>
internal static class CrewWiring
{
    public static IEnumerator Build(IngameParts parts)
    {
        AscendTeamMemberItemsController.Build(parts);
        parts.AddBadge<AscendNotificationController>(MenuPanelEnum.AscendUpgrades);
        yield return null;

        parts.Menu.skillsMenu.Need<SkillItemsController>().ascendPane = AscendPaneController.Build(parts);
        parts.Game.ascendReward = AscendRewardPopup.Build(parts);
    }
}
