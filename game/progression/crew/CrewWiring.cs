using System.Collections;

/// <summary>Builds the crew's tab with its badge, and the windows of the ascend.</summary>
internal static class CrewWiring
{
    public static IEnumerator Build(IngameParts parts)
    {
        AscendTeamMemberItemsController.Build(parts);
        TabButton tab = parts.Menu.lockerController.bar.Tabs[2];
        var badge = tab.Object.Add<AscendNotificationController>();
        tab.Badge.Count = -1;
        badge.notificationIcon = tab.Badge.Object;
        parts.Game.ingameNotificationControllers = [.. parts.Game.ingameNotificationControllers, badge];
        yield return null;

        parts.Menu.skillsMenu.Need<SkillItemsController>().ascendPane = AscendPaneController.Build(parts);
        parts.Game.ascendReward = AscendRewardPopup.Build(parts);
    }
}
