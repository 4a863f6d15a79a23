/*
 * Reads a notification from JSON, whose payload is itself JSON inside a string, and checks that it
 * becomes one typed message that can be consumed a single time. The listener adds to a counter,
 * which must stand at 1 after two calls of Consume.
 */
using vrk.core.collection;
using vrk.core.notifications;
using vrk.testing;

namespace vrk.core.tests.notifications;

public sealed class NotificationTests
{
    private int consumed;

    [Fact]
    public void WhatANotificationCarries_CanBeConsumedOnce()
    {
        using var game = new HeadlessGame();
        game.AddService<EventDispatcher>();
        var notification = JSON.Deserialize<Notification>("""
            {"name":"Notification","value":{
                "payload":"{\"name\":\"ProductsFulfilled\",\"value\":{\"items\":[]}}",
                "notificationType":"NoPopup",
                "notificationID":"0e4c1a52-3c2b-4b7a-9a55-3a1c8d0f6b21"}}
            """)!;
        var message = Assert.IsType<ProductsFulfilled>(notification.Payload);
        // The same object has to come back each time, because the listener and the consumed state
        // hang on it.
        Assert.Same(message, notification.Payload);
        Assert.Equal(NotificationType.NoPopup, message.BehaviorType);
        message.Notification!.AddListener<GameNotification.ConsumeEvent>(count);

        message.Consume();
        message.Consume();

        Assert.Equal(1, consumed);
        Assert.Equal((Guid)notification.NotificationID, message.Notification!.ID);
    }

    private void count() => consumed++;
}
